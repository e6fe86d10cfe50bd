import { Component, input } from '@angular/core';
import { SvgIconComponent } from '@app/core/widgets/svg-icon.component';

/** Something that a hotel has. */
@Component({
  selector: 'orvo-amenity',
  imports: [SvgIconComponent],
  template: `<orvo-svg-icon [icon]="icon()" [color]="iconColor()" /> {{ name() }}`,
  styles: `
    :host {
      display: flex;
      gap: 10px;
      align-items: center;
      color: var(--orvo-text-2);
    }
    orvo-svg-icon {
      flex: none;
      color: var(--ion-text-color);
      font-size: 1.5rem;
    }
  `,
})
export class AmenityComponent {
  /** A symbol of the app's sprite. */
  readonly icon = input('');
  readonly name = input<string>();
  /** A colour, or "default": that of text. */
  readonly iconColor = input('default');
}
