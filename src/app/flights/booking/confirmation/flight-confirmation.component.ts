/*
 * Draws the form of a confirmation section that it is given, and adds what the booking page says
 * about the allotment and the airline's conditions. The section owns the form and its rules; this
 * component only displays them and can lead the member to a mistake. Its texts and switches are
 * computed from signals, so they follow when the page is loaded again.
 */
import { Component, computed, ElementRef, inject, input, Signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { PhoneFieldComponent } from '@app/core/forms/phone-field.component';
import { showMistakes } from '@app/core/forms/show-mistakes';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { AgreementComponent } from '@app/payments/checkout/agreement.component';
import { BookingPageService } from '../booking-page.service';
import { ConfirmationSection } from './confirmation-section';

/** Asks where the confirmation goes, and names the conditions to which the member agrees. */
@Component({
  selector: 'confirmation',
  imports: [AgreementComponent, PhoneFieldComponent, ReactiveFormsModule, TextFieldComponent, TranslatePipe],
  templateUrl: './flight-confirmation.component.html',
  styleUrl: './flight-confirmation.component.scss',
})
export class FlightConfirmationComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly bookingPage = inject(BookingPageService);

  readonly section = input.required<ConfirmationSection>();
  readonly isAllowedToBook = input(true);

  protected readonly config = this.bookingPage.config;
  protected readonly allotment = computed(() => this.bookingPage.info()?.allotmentDetailsSelected);
  /**
   * The key leads to a group of texts and not to a single one, hence the cast: each entry is found
   * by an airline code.
   */
  private readonly conditions = translate('flights.special_condition_by_airline') as Signal<
    Record<string, string | undefined>
  >;
  /** That of the employee's airline, if it has one. */
  protected readonly condition = computed(() => {
    const airline = this.bookingPage.info()?.flightInfo?.employeeCarrier ?? '';
    // The entries are looked up in capitals, so "nv" finds "NV". The result is falsy when the
    // switch is off or the airline has no entry.
    return this.config().specialConditionRequired && this.conditions()[airline.toUpperCase()];
  });

  /** Leads to the first field that is not right. */
  focusOnError(): void {
    showMistakes(this.section().form, this.host);
  }
}
