import { Component, computed, input } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { DateFormatPipe } from '@app/core/dates/date-format.pipe';
import { FlightTrip } from '@app/trips/list/trip.model';
import { ConfirmationCodeComponent } from './confirmation-code.component';

/** Stands where a booked flight will be. What the list has shown of it is there already, in its place. */
@Component({
  selector: 'flight-itinerary-skeleton',
  imports: [ConfirmationCodeComponent, DateFormatPipe, IonSkeletonText],
  templateUrl: './flight-itinerary-skeleton.component.html',
  styleUrls: ['./booked-flight.scss', './flight-itinerary-skeleton.component.scss'],
})
export class FlightItinerarySkeletonComponent {
  readonly known = input<FlightTrip>();

  protected readonly codes = computed(() => this.known()?.route?.split(' - ') ?? ['', '']);
}
