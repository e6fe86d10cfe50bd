import { Component, input } from '@angular/core';
import { hasComeNear } from '@app/core/pages/has-come-near';
import { PictureDirective } from '@app/core/widgets/picture.directive';

/** A picture that leads to what it shows: `<button orvoPictureButton [picture]="address">Lisbon</button>`. */
@Component({
  selector: 'button[orvoPictureButton]',
  imports: [PictureDirective],
  template: `
    @if (isNear() && picture(); as address) {
      <img orvoPicture loading="lazy" alt="" [src]="address" />
    }
    <span>
      <span class="name"><ng-content /></span>
      @if (subtitle(); as line) {
        <span class="subtitle">{{ line }}</span>
      }
    </span>
  `,
  styleUrl: './picture-button.component.scss',
  host: { class: 'text-on-picture', type: 'button' },
})
export class PictureButtonComponent {
  readonly picture = input<string>();
  readonly subtitle = input<string>();

  /** Lazy ones alone come from far below, and keep those that show and the next page waiting on a slow line. */
  protected readonly isNear = hasComeNear();
}
