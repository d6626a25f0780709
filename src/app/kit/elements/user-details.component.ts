import { Component, type OnInit, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { Storage } from '@native/storage';
import { formatCurrency } from '../text';

/** The customer's name and balance, once both are loaded. Not used by any page. */
@Component({
  selector: 'user-details',
  template: `
    @if (details(); as user) {
      <div class="list">
        <div>
          <span class="text">{{ user.name }}</span>
          <span>
            <b>R$ {{ user.balance }}</b> <small>Saldo Disponível</small>
          </span>
        </div>
      </div>
    }
  `,
})
export class UserDetailsComponent implements OnInit {
  readonly details = signal<{ name: string; balance: string } | undefined>(undefined);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly storage: Storage,
  ) {}

  async ngOnInit() {
    const [user, result] = await Promise.all([
      this.storage.get('general:data:user_info'),
      this.apiCtrl.c('userdata:GetAccountBalance', undefined, QUIET),
    ]);
    this.details.set({
      name: user?.socialname || user?.fullname || '',
      balance: result.status === 'success' ? formatCurrency(result.data.balance) : '',
    });
  }
}
