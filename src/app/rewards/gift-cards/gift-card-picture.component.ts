import { Component } from '@angular/core';
import { PictureDirective } from '@app/core/widgets/picture.directive';

/**
 * A gift card as the member sees it from the choice of its amount to the confirmation:
 * `<orvo-gift-card-picture>$150 ORVO Travel Gift Card</orvo-gift-card-picture>`
 */
@Component({
  selector: 'orvo-gift-card-picture',
  imports: [PictureDirective],
  template: `
    <img orvoPicture src="assets/images/pictures/island-dusk.webp" alt="" />
    <h2><ng-content /></h2>
  `,
  styles: `
    :host {
      min-height: 0;
      max-width: 26rem;
    }

    // Shaped like a card, but it grows with the letters.
    :host::before {
      grid-area: 1 / 1;
      aspect-ratio: 1.9;
      content: '';
    }

    img {
      inset: 0;
    }

    h2 {
      grid-area: 1 / 1;
      align-self: end;
      font: var(--orvo-type-title);
      letter-spacing: -0.016em;
    }
  `,
  host: { class: 'text-on-picture' },
})
export class GiftCardPictureComponent {}
