import { Component, booleanAttribute, computed, input, linkedSignal, signal } from '@angular/core';
import { Clipboard } from '@native/clipboard';
import { uniqueId } from '../unique-id';
import { type PixKeyKind, pixKeyText, withCountryCode } from './pix-key';
import { type Option, SelectField } from './select-field';

export interface PixKeyChoice {
  kind: PixKeyKind;
  key: string;
}

export const PIX_KEY_KINDS = {
  cellphone: { label: 'Número do Celular', rule: 'pix-phone', inputMode: 'numeric' },
  document: { label: 'CPF ou CNPJ', rule: 'cpf-cnpj', inputMode: 'numeric' },
  email: { label: 'E-mail', rule: 'email', inputMode: 'email' },
  evp: { label: 'Chave aleatória (EVP)', rule: 'evp', inputMode: 'text' },
};

/** Copied and stored phone numbers may lack the country code. */
const complete = (kind: PixKeyKind, key = '') => (kind === 'cellphone' ? withCountryCode(key) : key);

/** Gives the choice a new id, so that the key's group is rendered again and keeps nothing of the previous choice. */
const drawn = (choice?: Partial<PixKeyChoice>) => ({ ...choice, id: uniqueId('key') });

/** A Pix key: its kind, and below it the key itself, whose mask, rule and keyboard follow the kind. */
@Component({
  selector: 'pix-key-field',
  imports: [SelectField],
  host: { class: 'contents' },
  templateUrl: './pix-key-field.html',
})
export class PixKeyField {
  /** The names of the gathered kind and key. The key is gathered without its mask: see `normalizePixKey`. */
  readonly names = input.required<[kind: string, key: string]>();
  /** For registering a key: the customer's document, which is not typed. A random key is created later. */
  readonly ownDocument = input<string>();
  readonly optional = input(false, { transform: booleanAttribute });
  readonly paste = input(false, { transform: booleanAttribute });
  /** A stored or picked key, which is kept even if its kind is unknown. A new object replaces what was typed. */
  readonly value = input<Partial<PixKeyChoice>>();

  readonly helpId = uniqueId('ddi');
  readonly kinds = Object.entries(PIX_KEY_KINDS).map(([value, { label }]) => ({
    value,
    label,
  })) as Option<PixKeyKind>[];
  readonly helpShown = signal(false);
  readonly choice = linkedSignal(() => drawn(this.value()));
  readonly settings = computed(() => {
    const { kind } = this.choice();
    return kind && PIX_KEY_KINDS[kind];
  });
  /** The text shown instead of a key that the customer does not type. */
  readonly fixed = computed(() => {
    const document = this.ownDocument();
    const { kind } = this.choice();
    if (document && kind === 'document') return pixKeyText(kind, document);
    return document && kind === 'evp' ? 'A chave aleatória (EVP) será criada automaticamente' : undefined;
  });

  constructor(private readonly clipboard: Clipboard) {}

  action__choose(kind: PixKeyKind) {
    this.helpShown.set(false);
    const { kind: before, key } = this.choice();
    this.choice.set(drawn({ kind, key: before ? '' : complete(kind, key) }));
  }

  action__clear() {
    this.choice.set(drawn());
  }

  async action__paste(kind: PixKeyKind) {
    const text = (await this.clipboard.paste().catch(() => '')).trim();
    if (text) this.choice.set(drawn({ kind, key: complete(kind, text) }));
  }
}
