import { Component, input, model, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { money } from '@app/core/i18n/money';
import { InsuranceTraveler } from '../hotel-booking.model';

/** The step of a checkout that offers travel protection, with those who get it. */
@Component({
  selector: 'orvo-trip-insurance-card',
  imports: [TranslatePipe],
  host: { class: 'step' },
  template: ` {{ 'add_trip_insurance' | translate: { insuranceFare: money(price(), currency()) } }} `,
})
export class TripInsuranceCardComponent {
  /** For each traveler. Nothing until it is known. */
  readonly price = input<number>();
  readonly currency = input('USD');
  readonly travelers = model<InsuranceTraveler[]>([]);
  /** Turned on, it has the member say yes or no. */
  readonly forceCheck = input(false);

  readonly insuranceOpened = output();

  protected readonly money = money;
}
