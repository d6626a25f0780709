import { Directive, ElementRef, output } from '@angular/core';
import { type FormValues, UtilForms } from '@kit/forms/util-forms';

/**
 * Emits a form's values whenever the customer changes one: `<form-step (typed)="action__keep($event)">`. For pages that
 * keep unsent answers when the customer goes back.
 */
@Directive({ selector: 'form-step[typed]', host: { '(input)': 'gather()' } })
export class TypedValues {
  readonly typed = output<FormValues>();

  constructor(
    private readonly element: ElementRef<HTMLElement>,
    private readonly utilForms: UtilForms,
  ) {}

  async gather() {
    const form = this.element.nativeElement.querySelector<HTMLElement>('.form')!;
    const values: unknown = await this.utilForms.action__gatherFormData(form);
    if (form.isConnected) this.typed.emit(values);
  }
}
