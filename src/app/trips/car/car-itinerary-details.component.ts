/*
 * Lists the facts of a rental as pairs of a translation key and a text. The rows are computed from
 * the itinerary, and those without a text are dropped before the template loops over them.
 */
import { Component, computed, input } from '@angular/core';
import { _, TranslatePipe } from '@ngx-translate/core';
import { amountOf, CarItinerary } from './car-itinerary.model';

/** Who drives a rented car, what it costs, and what the company knows it by. */
@Component({
  selector: 'car-itinerary-details',
  imports: [TranslatePipe],
  template: `
    <h2>{{ 'reservation_details' | translate }}</h2>
    <dl class="facts" tabindex="0">
      @for (row of rows(); track row[0]) {
        <div>
          <dt>{{ row[0] | translate }}</dt>
          <dd>{{ row[1] }}</dd>
        </div>
      }
    </dl>
  `,
})
export class CarItineraryDetailsComponent {
  readonly itinerary = input.required<CarItinerary>();

  /**
   * The key also serves as the `track` value in the template, so no two rows may share one.
   * Amounts get two decimals: "168.4" in EUR reads "EUR 168.40". Without a `payment_rule` the
   * prepaid row has no text and falls out, as does a location without an id.
   */
  protected readonly rows = computed(() => {
    const { currency, driver_first_name, driver_last_name, payment_rule, vehicle } = this.itinerary();
    return [
      [_('car_reservation.primary_driver'), `${driver_first_name} ${driver_last_name}`],
      [_('car_reservation.total_rate_estimate'), `${currency} ${amountOf(vehicle.rate_total)}`],
      [
        _('car_reservation.total_pre_paid'),
        payment_rule && `${payment_rule.currency} ${amountOf(payment_rule.amount)}`,
      ],
      [_('rental_company'), vehicle.vendor.name],
      [_('car_reservation.car_code'), vehicle.size],
      [_('car_reservation.make_and_model'), vehicle.make_model],
      [_('car_reservation.transmission'), vehicle.transmission_type],
      [_('car_reservation.location_code'), vehicle.pick_up_location.id],
    ].filter((row): row is [string, string] => !!row[1]);
  });
}
