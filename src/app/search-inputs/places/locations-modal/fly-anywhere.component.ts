import { Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { earthOutline } from 'ionicons/icons';
import { PlaceRowComponent } from './place-row.component';

/** The row for who only knows where to leave from. */
@Component({
  selector: 'orvo-fly-anywhere',
  imports: [PlaceRowComponent, TranslatePipe],
  template: `
    <orvo-place-row
      icon="earth-outline"
      [text]="'flights.fly_anywhere' | translate"
      (pick)="flyAnywhere.emit('Fly Anywhere')"
    />
  `,
})
export class FlyAnywhereComponent {
  /** The same in every language: the flight search knows it by this text. */
  readonly flyAnywhere = output<string>();

  constructor() {
    addIcons({ earthOutline });
  }
}
