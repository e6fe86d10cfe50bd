import { NgTemplateOutlet } from '@angular/common';
import { Component } from '@angular/core';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { RemoteBaseCardComponent } from './remote-base-card.component';

/** A slide: its text stands in the middle of the darkened picture. */
@Component({
  selector: 'background-image-overlay-card',
  imports: [NgTemplateOutlet, PictureDirective],
  templateUrl: './picture-card.html',
  styles: `
    .text-on-picture {
      align-content: center;
      width: 100%;
      min-height: 160px;
      text-align: center;
    }

    img {
      filter: brightness(0.55);
    }

    .texts {
      padding-block: 32px;
      background: linear-gradient(transparent, rgb(6 26 36 / 0.5) 32px calc(100% - 32px), transparent);
      font: var(--orvo-type-time);
    }
  `,
})
export class BackgroundImageOverlayCardComponent extends RemoteBaseCardComponent {
  protected override readonly block = 'text-on-picture';
}
