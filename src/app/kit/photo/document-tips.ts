import { Component } from '@angular/core';

/** A slide on how to photograph a document. The page's own content goes above the tips. */
@Component({
  selector: 'section[document-tips]',
  template: `
    <ng-content />
    <ol class="tips">
      <li>Tire a foto em um local com boa iluminação. A foto deve estar legível.</li>
      <li>É necessário documento com data de emissão inferior a 10 anos.</li>
      <li>Retire o documento do plástico.</li>
    </ol>
  `,
})
export class DocumentTips {}

/** The next slide, with a picture. */
@Component({
  selector: 'section[framing-tip]',
  template: `
    <ol class="tips" start="4" style="counter-reset: tip 3">
      <li>Centralize bem a foto da tela e espere manter o foco.</li>
    </ol>
    <div class="frame">
      <img src="assets/imgs/pages/cadastro/06-enviar-documentos-intro/tip-5-image.png" alt="" />
    </div>
  `,
})
export class FramingTip {}

/** Two slides for `photo-tips`: `<section document-tips></section><section framing-tip></section>`. */
export const DOCUMENT_TIPS = [DocumentTips, FramingTip] as const;
