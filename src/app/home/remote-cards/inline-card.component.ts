/*
 * Sets the shared picture-card.html in two columns, 5 parts to 7: of 360px without a gap, 150 and
 * 210. Data and tap are the base class's.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component } from '@angular/core';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { RemoteBaseCardComponent } from './remote-base-card.component';

/** Its texts stand beside the picture. */
@Component({
  selector: 'inline-card',
  imports: [NgTemplateOutlet, PictureDirective],
  templateUrl: './picture-card.html',
  styleUrl: './framed-card.scss',
  styles: `
    .framed {
      grid-template-columns: 5fr 7fr;
    }

    img {
      // As high as the texts beside it.
      height: 0;
      min-height: max(160px, 100%);
    }

    .texts {
      align-content: center;
    }
  `,
})
export class InlineCardComponent extends RemoteBaseCardComponent {
  /**
   * The regular card uses this name too; Angular scopes styles to their component, so the columns
   * stay here.
   */
  protected readonly block = 'framed';
}
