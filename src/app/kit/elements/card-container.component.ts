import { Component } from '@angular/core';

/** A framed box: a heading, then a label and a value in turn. */
@Component({ selector: 'card-container', template: '<div class="container"><ng-content /></div>' })
export class CardContainerComponent {}
