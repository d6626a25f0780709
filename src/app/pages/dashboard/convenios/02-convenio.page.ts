import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { DashboardTabsComponent } from '../tabs/tabs.component';

/** A company with an agreement. A placeholder, like the list that leads here. */
@Component({
  selector: 'page-dashboard-convenios-02-convenio',
  imports: [PAGE_FRAME, DashboardTabsComponent],
  template: `
    <page-header title="Lista de convênios" />
    <ion-content>
      <h2>Nome da Empresa</h2>
      <section>
        <h3>Descrição</h3>
        <p>
          Aqui fica a apresentação da empresa conveniada: o que ela oferece, quem pode aproveitar e quais são as
          condições especiais para clientes.
        </p>
      </section>
      <section>
        <h3>Endereço</h3>
        <p>Rua do Exemplo, 100 - Centro</p>
      </section>
      <section>
        <h3>Contato</h3>
        <p>(00) 0000-0000<br />contato@empresa.example</p>
      </section>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConvenios02ConvenioPage {}
