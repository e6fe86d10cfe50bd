/*
 * Draws the primary text of a remote card, with an icon before it if the card names one.
 * Everything follows from the card input: the address of the icon is computed from it, and the
 * host bindings put its colours on the element itself. As soon as one colour is given, the class
 * coloured sets both, and the inline style then overrides the given one.
 */
import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { RemoteConfigCard } from './remote-config-card.model';

/** A line with an icon. It opens nothing. */
@Component({
  selector: 'text-card',
  imports: [IonIcon],
  template: `
    @if (icon(); as address) {
      <ion-icon [src]="address" aria-hidden="true" />
    }
    <p>{{ card().primaryText }}</p>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      min-height: 2.75rem;
      padding: 12px 16px;
      border-radius: var(--orvo-radius-control);
      background: var(--orvo-tray);
      font: var(--orvo-type-small);
      overflow-wrap: anywhere;
    }

    // Colours of its own are meant for light surroundings: the missing one doesn't follow the theme.
    :host(.coloured) {
      background: #f0f4f5;
      color: #10222b;
    }

    ion-icon {
      flex: 0 0 min(25%, 88px);
      font-size: 2rem;
    }
  `,
  host: {
    '[class.coloured]': 'card().backgroundColor || card().textColor',
    '[style.background-color]': 'card().backgroundColor',
    '[style.color]': 'card().textColor',
  },
})
export class TextCardComponent {
  readonly card = input.required<RemoteConfigCard>();

  /** Any icon of the kit may be named, so each has a file of its own. */
  protected readonly icon = computed(() => {
    // A card without an icon gives a falsy value, and the template leaves the image out. Encoding
    // keeps a name with a slash or a question mark within one file name.
    const { icon } = this.card();
    return icon && `assets/icons/${encodeURIComponent(icon)}.svg`;
  });
}
