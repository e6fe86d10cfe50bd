import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/core/widgets/svg-icon.component';

/** Something that a hotel has. */
@Component({
  selector: 'orvo-amenity',
  imports: [SvgIconComponent, TranslatePipe],
  template: `<orvo-svg-icon [icon]="icon()" [color]="iconColor()" /> {{ name() | translate }}`,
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
  /** A translation key, or a supplier's words. */
  readonly name = input('');
  /** A colour, or "default": that of text. */
  readonly iconColor = input('default');
}
