import { Component } from '@angular/core';

/** The heading of the two steps in which merchants describe their shop. */
@Component({
  selector: 'shop-heading',
  host: { class: 'notice' },
  template: `
    <!-- Small enough to keep the first field visible. -->
    <img style="max-height: 14vh" src="assets/imgs/pages/dashboard/opcoes/marketplace/header-marketplace.jpg" alt="" />
    <h2>Como quer ser visto?</h2>
    <p><ng-content /></p>
  `,
})
export class ShopHeading {}
