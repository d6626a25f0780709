import { Component } from '@angular/core';

/** Explains what the security question is for. */
@Component({
  selector: 'about-question',
  host: { class: 'contents' },
  template: `
    <p>A pergunta de segurança é muito importante para garantir a confiabilidade de sua carteira digital.</p>
    <p>
      Solicitaremos a resposta definida nesta tela quando você trocar de aparelho ou precisar habilitar o token de
      segurança e, assim, assegurar que quem está utilizando a carteira é o titular da conta.
    </p>
  `,
})
export class AboutQuestion {}
