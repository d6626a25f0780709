import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { TipSlides } from '@kit/views/tip-slides';
import { PixKeyList } from './pix-key-list';

/** Shows two tips about keys before their list opens. */
@Component({
  selector: 'page-dashboard-pix-gerenciamento-chaves-02-enderecamento',
  imports: [PAGE_FRAME, TipSlides],
  template: `
    <page-header title="Gerenciamento de Chaves" />
    <tip-slides button="Gerenciar chaves" (done)="action__continue()">
      @for (tip of tips; track tip.image) {
        <section>
          <div class="notice">
            <img [src]="'assets/imgs/pages/dashboard/pix/' + tip.image" alt="" />
            <h2>Chave de endereçamento</h2>
            <p>{{ tip.text }}</p>
          </div>
        </section>
      }
    </tip-slides>
  `,
})
export class DashboardPixGerenciamentoChaves02EnderecamentoPage {
  readonly tips = [
    {
      image: 'illustration-crypto-mobile.png',
      text: 'O registro da chave é necessário para receber um PIX de forma prática. Com a chave, ao invés do pagador ter que digitar todas as informações para identificar a sua conta, bastará informar a chave registrada que pode ser o número de celular, CPF, e-mail ou chave aleatória (EVP).',
    },
    {
      image: 'illustration-running.png',
      text: 'Cada chave só poderá ser vinculada a uma única conta. Cada pessoa física poderá cadastrar até 5 chaves para uma mesma conta.',
    },
  ];

  constructor(private readonly keyList: PixKeyList) {}

  action__continue() {
    return this.keyList.open();
  }
}
