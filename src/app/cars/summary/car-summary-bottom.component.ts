/*
 * Turns a car and, where given, two moments into what the template shows. The place of the return
 * is worked out against that of the pick-up, and `ends` joins both with their times. All of it is
 * computed from the inputs, so details that come later are taken up by themselves.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { _, TranslatePipe } from '@ngx-translate/core';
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
import { shownTime } from './shown-time';

/** Where a car is fetched and returned, and what it has. */
@Component({
  selector: 'car-summary-bottom',
  imports: [IonIcon, NgTemplateOutlet, TranslatePipe],
  templateUrl: './car-summary-bottom.component.html',
  styleUrl: './car-summary-bottom.component.scss',
})
export class CarSummaryBottomComponent {
  readonly carDetails = input.required<CarDetails>();

  /** When: "2027-06-07T10:00:00". Left out where other parts of the page say so. */
  readonly carParams = input<{ pickupDateTime: string; dropoffDateTime: string }>();

  /**
   * A copy, so that the address in small letters doesn't change the object that was handed in.
   */
  protected readonly pickedUp = computed(() => {
    const { pick_up_location } = this.carDetails();
    return { ...pick_up_location, address: pick_up_location.address?.toLowerCase() };
  });
  /** Where that is another place. */
  protected readonly returnedTo = computed(() => {
    // Places are told apart by name alone: the same name with another address is no other place.
    const { pick_up_location, drop_off_location } = this.carDetails();
    return drop_off_location?.name === pick_up_location.name ? undefined : drop_off_location;
  });

  protected readonly ends = computed(() => {
    const { pickupDateTime, dropoffDateTime } = this.carParams() ?? {};
    // One moment alone, or an empty one, gives no ends at all.
    if (!pickupDateTime || !dropoffDateTime) return undefined;
    const pickedUp = this.pickedUp();
    // Without another place the car goes back to where it was fetched, counter included.
    const returnedTo = this.returnedTo() ?? pickedUp;
    return [
      { label: _('car_checkout.details.pick_up'), ...shownTime(pickupDateTime), ...pickedUp },
      { label: _('car_checkout.details.drop_off'), ...shownTime(dropoffDateTime), ...returnedTo },
    ];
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
