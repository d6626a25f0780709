import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Clipboard } from '@native/clipboard';
import { NewPassword } from '../password/new-password';
import { PasswordField } from '../password/password-field';
import { AmountField } from './amount-field';
import { FormStep } from './form-step';
import { MothersNameField } from './mothers-name';
import { PixKeyField, type PixKeyChoice } from './pix-key-field';
import { SaveContactBox } from './save-contact';
import { settled } from './testing/forms-page';

@Component({
  imports: [AmountField, FormStep, MothersNameField, NewPassword, PasswordField, PixKeyField, SaveContactBox],
  template: `
    <form-step
      formKey="test"
      submit="Continuar"
      other="Agendar"
      (submitted)="submitted.push($event)"
      (otherSubmitted)="submitted.push({ other: $event })"
    >
      @switch (shows()) {
        @case ('pix') {
          <pix-key-field [names]="['key_type', 'key']" paste [value]="picked()" />
        }
        @case ('own') {
          <pix-key-field [names]="['key_type', 'key']" ownDocument="52998224725" />
        }
        @case ('amount') {
          <amount-field label="Valor" min="0.5" [value]="1000.5" />
          <amount-field label="Valor" name="fixed" [value]="250" locked />
        }
        @case ('mother') {
          <mothers-name />
        }
        @case ('contact') {
          <save-contact [contactKnown]="known()" [(checked)]="save" />
          <password-field label="Senha" />
        }
        @case ('password') {
          <new-password birthDate="1992-08-14" />
        }
      }
    </form-step>
  `,
})
class HostPage {
  readonly shows = signal('');
  readonly picked = signal<PixKeyChoice | undefined>(undefined);
  readonly known = signal(false);
  readonly save = signal(false);
  readonly submitted: unknown[] = [];
}

/** The fields appear after the form was set up, as they do on many pages. */
async function open(shows: string, clipboard = '') {
  TestBed.configureTestingModule({
    providers: [{ provide: Clipboard, useValue: { paste: () => Promise.resolve(clipboard) } }],
  });
  const fixture = TestBed.createComponent(HostPage);
  const root = fixture.nativeElement as HTMLElement;
  document.body.replaceChildren(root);
  await fixture.whenStable();
  fixture.componentInstance.shows.set(shows);
  await fixture.whenStable();
  const field = (index: number) => root.querySelectorAll<HTMLInputElement>('input.field, textarea.field')[index];
  return {
    page: fixture.componentInstance,
    root,
    field,
    stable: () => fixture.whenStable(),
    type: (index: number, text: string) => {
      field(index).value = text;
      field(index).dispatchEvent(new Event('input', { bubbles: true }));
    },
    submit: async () => {
      await settled();
      root.querySelector<HTMLElement>('.action-continue button')!.click();
      await settled();
      return fixture.componentInstance.submitted;
    },
  };
}

function choose(root: HTMLElement, kind: string) {
  const select = root.querySelector('ion-select')!;
  Object.assign(select, { value: kind });
  select.dispatchEvent(new CustomEvent('ionChange', { detail: { value: kind } }));
}

describe('form pieces', () => {
  it('pix-key-field: masks the key according to its kind, and empties it when the kind changes', async () => {
    const { page, root, field, type, stable, submit } = await open('pix');
    expect(field(0).readOnly).toBe(true);
    choose(root, 'cellphone');
    await stable();
    type(0, '5531999990142');
    expect(field(0).value).toBe('+55 (31) 99999-0142');

    choose(root, 'email');
    await stable();
    expect(field(0).value).toBe('');
    type(0, 'ana@');
    expect(await submit()).toEqual([]);

    page.picked.set({ kind: 'document', key: '52998224725' }); // from a contact
    await stable();
    expect(await submit()).toEqual([{ key_type: 'document', key: '52998224725' }]);
  });

  it.each([
    ['31999990142', '+55 (31) 99999-0142'],
    ['+55 (31) 99999-0142', '+55 (31) 99999-0142'],
    ['(031) 99999-0142', '+55 (31) 99999-0142'],
  ])('pix-key-field: the phone number %j pasted shows %j', async (text, shown) => {
    const { root, field, stable } = await open('pix', text);
    choose(root, 'cellphone');
    await stable();
    root.querySelector<HTMLElement>('.link')!.click();
    await settled();
    await stable();
    expect(field(0).value).toBe(shown);
  });

  it('pix-key-field: needs no typing to register a document or a random key', async () => {
    const { root, field, stable, submit } = await open('own');
    choose(root, 'document');
    await stable();
    expect([field(0).value, field(0).readOnly]).toEqual(['529.982.247-25', true]);
    choose(root, 'evp');
    await stable();
    expect(await submit()).toMatchObject([{ key_type: 'evp' }]);
  });

  it('form-step: emits the values of the other button as a separate event', async () => {
    const { page, root, field } = await open('amount');
    root.querySelectorAll<HTMLElement>('.action-continue button')[1].click();
    await settled();
    field(0).focus();
    field(0).dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true }));
    await settled();
    const values = { amount: 1000.5, fixed: 250 };
    expect(page.submitted).toEqual([{ other: values }, values]);
  });

  it('amount-field: shows amounts with their cents, and gathers numbers', async () => {
    const { field, submit } = await open('amount');
    expect([field(0).value, field(1).value]).toEqual(['1.000,50', 'R$ 250,00']);
    expect(await submit()).toEqual([{ amount: 1000.5, fixed: 250 }]);
  });

  it('amount-field: keeps the zeros of 1.000,00 while its first digit is retyped', async () => {
    const { field, stable } = await open('amount');
    field(0).value = '000,00';
    field(0).setSelectionRange(0, 0);
    field(0).dispatchEvent(new Event('input', { bubbles: true }));
    await stable();
    expect(field(0).value).toBe('000,00');
  });

  it('amount-field: refuses amounts below the minimum', async () => {
    const { type, submit } = await open('amount');
    type(0, '0,49');
    expect(await submit()).toEqual([]);
  });

  it('mothers-name: empties and disables the name when the box is ticked', async () => {
    const { field, type, stable, submit } = await open('mother');
    type(0, 'Maria');
    expect(await submit()).toEqual([]);
    field(1).click();
    await stable();
    expect([field(0).value, field(0).disabled]).toEqual(['', true]);
    expect(await submit()).toEqual([{ mothersName: '', omitMothersName: ['1'] }]);
  });

  it('save-contact: does not save a receiver who turns out to be a contact already', async () => {
    const { page, root, field, stable } = await open('contact');
    field(0).click();
    expect(page.save()).toBe(true);
    page.known.set(true);
    await stable();
    expect([page.save(), root.querySelector('[type=checkbox]')]).toEqual([false, null]);
  });

  it('new-password: says why it refuses a weak password, and gathers a good one without its repetition', async () => {
    const { root, type, stable, submit } = await open('password');
    type(0, '140892');
    type(1, '140892');
    await stable();
    expect(await submit()).toEqual([]);
    expect(root.querySelector('.fault')!.textContent).toBe('Deve ser diferente da sua data de nascimento.');
    type(0, '246809');
    type(1, '246808');
    expect(await submit()).toEqual([]);
    type(1, '246809');
    expect(await submit()).toEqual([{ password: '246809' }]);
  });
});
