/*
 * Shows the steps of a booked stay and opens what lies behind them: the hotel and the payment as
 * dialogues, the cars as a page of their own. The two dialogues are loaded apart from this
 * component, and the constructor hands their loaders over to be fetched ahead. Everything shown or
 * passed on comes from the one stay that is set as input.
 */
import { Component, computed, inject, input } from '@angular/core';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { bedOutline, businessOutline, carOutline, cardOutline, documentTextOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { submission } from '@app/core/forms/submission';
import { StepComponent } from '@app/core/widgets/step.component';
import { AmenityService } from '@app/hotels/details/info/amenity.service';
import { HotelItinerary } from './hotel-itinerary.model';
import { totalOf } from './payment/payment-sums';
import { RentACarService } from './rent-a-car.service';
import { StayRoomsService } from './cancelling/stay-rooms.service';

/**
 * A function and not a promise, so that nothing loads before it is called. Calling it again is
 * cheap, as a module is loaded only once.
 */
const loadInfo = () =>
  import('@app/hotels/details/info/hotel-info.component').then((m) => m.HotelInfoComponent);
const loadPayment = () =>
  import('./payment/hotel-payment-info.component').then((m) => m.HotelPaymentInfoComponent);

/** The steps on the page of a booked stay that tell what was booked, and what it has cost. */
@Component({
  selector: 'stay-details',
  imports: [StepComponent, TranslatePipe],
  providers: [StayRoomsService],
  templateUrl: './stay-details.component.html',
  host: { class: 'steps' },
})
export class StayDetailsComponent {
  private readonly dialogues = inject(DialogueService);
  private readonly amenityService = inject(AmenityService);
  private readonly rentACar = inject(RentACarService);
  /**
   * Provided by this component, so each one has its own instance, which ends with it.
   */
  protected readonly rooms = inject(StayRoomsService);
  private readonly submit = submission();

  readonly stay = input.required<HotelItinerary>();
  /**
   * Comes from the same sums as the payment dialogue, so the two cannot differ.
   */
  protected readonly total = computed(() => totalOf(this.stay()));

  constructor() {
    addIcons({ bedOutline, businessOutline, carOutline, cardOutline, documentTextOutline });
    inject(BackgroundService).fetchAhead(loadInfo, loadPayment);
  }

  protected rentCar(): void {
    void this.submit(() => this.rentACar.open(this.stay()));
  }

  protected openHotel(): void {
    // A stay without content opens the dialogue with empty details.
    const { hotel_content: details = {} } = this.stay();
    const { mappedAmenities: amenities } = this.amenityService.listAmenities(details.amenities);
    void this.dialogues.open(loadInfo(), {
      heading: _('hotel_details.title'),
      inputs: { details, amenities },
    });
  }

  protected openPayment(): void {
    // The dialogue gets the stay as it is at this moment, not the signal.
    void this.dialogues.open(loadPayment(), {
      heading: _('payment.summary'),
      inputs: { itinerary: this.stay() },
    });
  }
}
