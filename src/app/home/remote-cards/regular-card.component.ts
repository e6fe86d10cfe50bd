/*
 * Stacks the shared picture-card.html in two rows, the first fixed at 160px and the second taking
 * the rest. The base class handles data and tap.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component } from '@angular/core';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { RemoteBaseCardComponent } from './remote-base-card.component';

/** Its texts stand under the picture. */
@Component({
  selector: 'regular-card',
  imports: [NgTemplateOutlet, PictureDirective],
  templateUrl: './picture-card.html',
  styleUrl: './framed-card.scss',
  styles: `
    .framed {
      grid-template-rows: 160px 1fr;
    }
  `,
})
export class RegularCardComponent extends RemoteBaseCardComponent {
  /**
   * Without this name the rows above would not apply.
   */
  protected readonly block = 'framed';
}
