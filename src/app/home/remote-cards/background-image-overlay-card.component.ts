/*
 * Styles the shared picture-card.html for a centred text, and leaves data and tap to the base
 * class. A long bold text wraps here instead of being cut.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component } from '@angular/core';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { RemoteBaseCardComponent } from './remote-base-card.component';

/** A slide, with one text. */
@Component({
  selector: 'background-image-overlay-card',
  imports: [NgTemplateOutlet, PictureDirective],
  templateUrl: './picture-card.html',
  styles: `
    .text-on-picture {
      width: 100%;
      height: 100%;
      min-height: 160px;
      overflow-wrap: anywhere;
      text-align: center;
    }

    b {
      font: var(--orvo-type-time);
      letter-spacing: -0.015em;
    }
  `,
})
export class BackgroundImageOverlayCardComponent extends RemoteBaseCardComponent {
  /**
   * Ties the markup to the .text-on-picture rule above.
   */
  protected readonly block = 'text-on-picture';
}
