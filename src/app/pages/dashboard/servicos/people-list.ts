import { Component, type OnInit, computed, input, output, signal } from '@angular/core';
import type { ApiResult, CallOptions } from '@core/api-types';
import { VectorComponent } from '@kit/elements/vector.component';
import { RecordList } from '@kit/lists/record-list';
import { Rows } from '@kit/lists/rows';
import { by, normalize } from '@kit/text';
import { uniqueId } from '@kit/unique-id';

export interface Person {
  id: string;
  name?: string | null;
  businessName?: string | null;
  description?: string | null;
}

/** A searchable list of people and companies, with a button to add one. */
@Component({
  selector: 'people-list',
  imports: [RecordList, Rows, VectorComponent],
  host: { class: 'contents' },
  template: `
    <div class="list">
      <button type="button" (click)="action__create()">
        <vector src="pages/dashboard/servicos/contatos/option-cadastrar-novo" />
        <span class="text">Cadastrar novo</span>
      </button>
    </div>
    <div class="form">
      <div class="field-group">
        <label [for]="id">Pesquisar</label>
        <input
          #search
          class="field"
          type="text"
          autocomplete="off"
          [id]="id"
          [placeholder]="placeholder()"
          [value]="term()"
          (input)="term.set(search.value)"
        />
        <vector src="pages/dashboard/convenios/01-pesquisa/search" />
      </div>
    </div>
    <record-list [state]="state()" [rows]="shown()" [empty]="empty()" (retry)="action__load()">
      <div class="list">
        <button *kitRows="let person of shown()" type="button" (click)="opened.emit(person)">
          <span class="text">
            @for (name of namesOf(person); track $index) {
              <div>{{ name }}</div>
            }
            @if (person.description) {
              <small>{{ person.description }}</small>
            }
          </span>
          <vector src="general/arrow-sm-right" />
        </button>
      </div>
    </record-list>
  `,
})
export class PeopleList<T extends Person> implements OnInit {
  readonly load = input.required<(options: CallOptions) => Promise<ApiResult<T[]>>>();
  readonly placeholder = input.required<string>();
  readonly empty = input.required<string>();
  readonly opened = output<T>();
  /** Emits when the customer taps "Cadastrar novo". */
  readonly created = output();

  readonly id = uniqueId('search');
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly term = signal('');
  private readonly people = signal<T[]>([]);
  readonly shown = computed(() => {
    const wanted = plain(this.term().trim());
    return this.people().filter((person) => namesOf(person).some((name) => plain(name).includes(wanted)));
  });
  readonly namesOf = namesOf;

  async ngOnInit() {
    await this.action__load();
  }

  /** A reload keeps the old list visible, under a loading indicator so that nobody opens an outdated record. */
  async action__load() {
    if (this.state() === 'failed') this.state.set('waiting');
    const result = await this.load()({ showLoader: this.state() === 'ready' });
    if (result.status === 'success') {
      this.people.set(result.data.sort(by(({ name, businessName }) => name ?? businessName ?? '')));
    }
    this.state.set(result.status === 'success' ? 'ready' : 'failed');
  }

  action__create() {
    // The old search could hide the new entry.
    this.term.set('');
    this.created.emit();
  }
}

/** A nameless entry gets an empty name, so that the list still shows it. */
function namesOf({ name, businessName }: Person): string[] {
  const names = [name, businessName].filter((text) => !!text) as string[];
  return names.length ? names : [''];
}

const plain = (text: string) => normalize(text).toLowerCase();
