/*
 * Gives a card its look only: the markup is the shared picture-card.html, while inputs, picture
 * and tap come from the base class. The bold text keeps to one line and ends in an ellipsis.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component } from '@angular/core';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { RemoteBaseCardComponent } from './remote-base-card.component';

/** Its texts stand on the picture. */
@Component({
  selector: 'background-image-card',
  imports: [NgTemplateOutlet, PictureDirective],
  templateUrl: './picture-card.html',
  styles: `
    .text-on-picture {
      width: 100%;
      height: 100%;
      min-height: 160px;
      text-align: start;
    }

    .text-on-picture,
    .texts {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      overflow-wrap: anywhere;
    }

    b {
      overflow: hidden;
      font: var(--orvo-type-time);
      letter-spacing: -0.015em;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    small {
      font-size: inherit;
    }
  `,
})
export class BackgroundImageCardComponent extends RemoteBaseCardComponent {
  /**
   * Has to match the .text-on-picture rules above, or the card loses its minimum height of 160px.
   */
  protected readonly block = 'text-on-picture';
}
