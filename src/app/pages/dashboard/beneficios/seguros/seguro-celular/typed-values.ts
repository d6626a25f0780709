import { Directive, ElementRef, output } from '@angular/core';
import { type FormValues, UtilForms } from '@kit/forms/util-forms';

/**
 * What a form holds, whenever the customer has changed it: `<form-step (typed)="action__keep($event)">`. For pages whose
 * answers are still there for who goes back before sending them.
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
