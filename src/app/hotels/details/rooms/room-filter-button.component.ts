/*
 * A chip that toggles: a click flips `active`, and because that is a model, the new value reaches
 * a bound parent as well as the chip's own class and `aria-pressed`. `svg` decides which of two
 * icon elements draws the picture.
 */
import { Component, input, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { SvgIconComponent } from '@app/core/widgets/svg-icon.component';

@Component({
  selector: 'room-filter-button',
  imports: [IonIcon, SvgIconComponent],
  template: `
    <button
      type="button"
      lang="en"
      class="chip"
      [class.on]="active()"
      [attr.aria-pressed]="active()"
      (click)="active.set(!active())"
    >
      @if (svg()) {
        <orvo-svg-icon [icon]="icon()" />
      } @else {
        <ion-icon [name]="icon() + '-outline'" aria-hidden="true" />
      }
      {{ name() }}
    </button>
  `,
  styles: `
    :host {
      flex: none;
    }
  `,
})
export class RoomFilterButtonComponent {
  /**
   * Without `svg` the template appends "-outline", so "time" asks for "time-outline".
   */
  readonly icon = input.required<string>();
  readonly name = input.required<string>();
  /** The icon is one of the app's own. */
  readonly svg = input(false);
  readonly active = model(false);
}
