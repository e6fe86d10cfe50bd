import { Component, input } from '@angular/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Stands where a feature's own page will be: its title in the app's frame. */
@Component({
  selector: 'orvo-plain',
  imports: [PAGE_PARTS],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start"><ion-back-button defaultHref="/" /></ion-buttons>
        <ion-title>{{ title() }}</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content />
  `,
})
export class PlainPage {
  /** From the route's data. */
  readonly title = input('ORVO Travel');
}
