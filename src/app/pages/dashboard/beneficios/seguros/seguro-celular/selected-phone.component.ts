import { Component, input } from '@angular/core';
import { VectorComponent } from '@kit/elements/vector.component';

/** Shows the phone to insure, by model or by number. */
@Component({
  selector: 'selected-phone',
  imports: [VectorComponent],
  template: `
    <div class="list">
      <div>
        <vector src="pages/dashboard/beneficios/smartphone" />
        <span class="text">
          @if (brand() && model()) {
            <small>Aparelho selecionado:</small>
            {{ brand() }} &gt; {{ model() }}
          }
          @if (number()) {
            <small>Número do aparelho segurado:</small>
            {{ number() }}
          }
        </span>
      </div>
    </div>
  `,
})
export class SelectedPhoneComponent {
  readonly brand = input<string>();
  readonly model = input<string>();
  readonly number = input<string>();
}
