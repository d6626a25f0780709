import { Component } from '@angular/core';

/** Begins the two steps in which merchants describe their shop. */
@Component({
  selector: 'shop-heading',
  host: { class: 'notice' },
  template: `
    <!-- Leaves room for the first field below it. -->
    <img style="max-height: 14vh" src="assets/imgs/pages/dashboard/opcoes/marketplace/header-marketplace.jpg" alt="" />
    <h2>Como quer ser visto?</h2>
    <p><ng-content /></p>
  `,
})
export class ShopHeading {}
