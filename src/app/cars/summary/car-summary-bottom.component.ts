import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  briefcaseOutline,
  cogOutline,
  flagOutline,
  locationOutline,
  personOutline,
  snowOutline,
  speedometerOutline,
} from 'ionicons/icons';
import { CarDetails } from './car-details.model';

/** Where a car is fetched and returned, and what it has. */
@Component({
  selector: 'car-summary-bottom',
  imports: [IonIcon, TranslatePipe],
  templateUrl: './car-summary-bottom.component.html',
  styleUrl: './car-summary-bottom.component.scss',
})
export class CarSummaryBottomComponent {
  readonly carDetails = input.required<CarDetails>();

  /** Where that is another place. */
  protected readonly returnedTo = computed(() => {
    const { pick_up_location, drop_off_location } = this.carDetails();
    return drop_off_location?.name === pick_up_location.name ? undefined : drop_off_location;
  });

  constructor() {
    addIcons({
      briefcaseOutline,
      cogOutline,
      flagOutline,
      locationOutline,
      personOutline,
      snowOutline,
      speedometerOutline,
    });
  }
}
