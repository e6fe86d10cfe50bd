/*
 * Prepares what a card shows of its trip: a picture, who shared it and the passes it used. All
 * three are derived from the one input and follow it when it changes.
 */
import { Component, computed, input, linkedSignal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { peopleOutline, ticketOutline } from 'ionicons/icons';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { Trip } from './trip.model';

/** A booked trip, which its tap opens. */
@Component({
  selector: 'orvo-trip-card',
  imports: [IonIcon, PictureDirective, RouterLink, TranslatePipe],
  templateUrl: './trip-card.component.html',
  styleUrl: './trip-card.component.scss',
})
export class TripCardComponent {
  readonly trip = input.required<Trip>();

  /**
   * Can be written to, unlike a computed signal, and goes back to the image or scene when the trip
   * changes.
   */
  protected readonly picture = linkedSignal(() => this.trip().image || this.trip().scene);

  protected readonly sharedBy = computed(() => {
    const { first_name, last_name, member_email } = this.trip().referrer ?? {};
    // One name alone isn't enough; then the email address shows, if there is one.
    return first_name && last_name ? `${first_name} ${last_name}` : member_email;
  });

  /** "Guest Pass : 2" */
  protected readonly allotment = computed(() => {
    const { allotmentName, allotmentsUsed } = this.trip();
    // The count may be text: '2' passes, while '0' and a missing count both give nothing.
    if (!Number(allotmentsUsed)) return '';
    return allotmentName === 'Bump Up' ? allotmentName : `${allotmentName} : ${allotmentsUsed}`;
  });

  constructor() {
    addIcons({ peopleOutline, ticketOutline });
  }
}
