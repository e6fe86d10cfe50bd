import { Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { earthOutline } from 'ionicons/icons';
import { FLY_ANYWHERE } from './location-selection';
import { PlaceRowComponent } from './place-row.component';

/** The row for who only knows where to leave from. */
@Component({
  selector: 'orvo-fly-anywhere',
  imports: [PlaceRowComponent, TranslatePipe],
  template: `
    <orvo-place-row
      icon="earth-outline"
      [text]="'flights.fly_anywhere' | translate"
      (pick)="flyAnywhere.emit(FLY_ANYWHERE)"
    />
  `,
})
export class FlyAnywhereComponent {
  readonly flyAnywhere = output<string>();
  protected readonly FLY_ANYWHERE = FLY_ANYWHERE;

  constructor() {
    addIcons({ earthOutline });
  }
}
