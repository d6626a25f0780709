import { Component, ElementRef, signal, viewChild } from '@angular/core';
import { uniqueId } from '../unique-id';
import { write } from './fields';

/** The mother's name, and a checkbox for people whose birth certificate names no mother. */
@Component({
  selector: 'mothers-name',
  host: { class: 'contents' },
  template: `
    <div
      #group
      class="field-group"
      data-name="mothersName"
      valid="full-name"
      [attr.required]="omitted() ? null : ''"
      [attr.disabled]="omitted() ? '' : null"
    >
      <label [attr.for]="id">Nome completo da mãe</label>
      <input class="field" autocomplete="off" placeholder="Digite o nome completo" [id]="id" [disabled]="omitted()" />
    </div>
    <div class="field-group choices" data-name="omitMothersName" data-type="checkbox">
      <label>
        <input #box class="field" type="checkbox" value="1" (change)="action__omit(box.checked)" />
        O nome da mãe não consta na certidão de nascimento.
      </label>
    </div>
  `,
})
export class MothersNameField {
  readonly id = uniqueId('mothersName');
  readonly omitted = signal(false);
  private readonly group = viewChild.required<ElementRef<HTMLElement>>('group');

  action__omit(omitted: boolean) {
    this.omitted.set(omitted);
    write(this.group().nativeElement, '');
    this.group().nativeElement.classList.remove('valid');
  }
}
