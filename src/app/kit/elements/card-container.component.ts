import { Component } from '@angular/core';

/** A card with a heading, then alternating labels and values. */
@Component({ selector: 'card-container', template: '<div class="container"><ng-content /></div>' })
export class CardContainerComponent {}
