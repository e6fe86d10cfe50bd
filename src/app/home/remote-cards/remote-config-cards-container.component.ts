import { afterNextRender, Component, input, output } from '@angular/core';

/** The promotion cards and slides that the remote configuration has for a page. */
@Component({ selector: 'remote-config-cards-container', template: '' })
export class RemoteConfigCardsContainerComponent {
  readonly pageName = input('landingPage');
  readonly toolKey = input('');
  /** They stand, or there are none. */
  readonly cardsLoaded = output();

  constructor() {
    afterNextRender(() => this.cardsLoaded.emit());
  }
}
