/*
 * Supplies the rules for passengers who are listed for stand-by: which fields each one has, how
 * they start, when they are locked, and what the booking is told in the end. The record from the
 * API and the page's config shape the fields in fieldsOf(), and export() later joins the same
 * record with the values entered. An employee may owe further answers to a listing request; both
 * steps get those fields from requestOf(), so what is asked and what is told stay in line.
 */
import { computed, inject } from '@angular/core';
import { Validators } from '@angular/forms';
import { Store } from '@ngrx/store';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { dayFromToday } from '@app/core/dates/day';
import { selectAccount } from '@app/core/store/auth/auth.selectors';
import { FlightResultsService } from '@app/flights/tools/flight-results.service';
import { ListingPassenger } from '../booking-page.model';
import { dateOf, listingDate } from './day-parts';
import { listingRequestFields, toldListingRequest } from './listing-request/listing-request';
import { CheckoutPassenger, PassengerFields } from './passenger-fields';
import { PassengersSection } from './passengers-section';

/**
 * The id is compared as a text: a number 1 would not count as the employee.
 */
const isEmployee = ({ relationshipId }: ListingPassenger) => relationshipId === '1';

/** Who is listed for stand-by. */
export class ListingPassengersSection extends PassengersSection<ListingPassenger> {
  private readonly flightResultsService = inject(FlightResultsService);
  private readonly account = inject(Store).selectSignal(selectAccount);

  /**
   * The first flight of the first itinerary entry decides for the whole listing. Until the page
   * info is there, the answer is false.
   */
  private readonly isOfCargoAirline = computed(() => {
    const flight = this.bookingPage.info()?.itinerary?.[0]?.flights[0];
    return !!flight && this.flightResultsService.validateUseCargoText(flight.airlineCode);
  });

  /**
   * Only an explicit false keeps somebody behind; a record that says nothing counts as flying.
   */
  override isFlying({ flying }: ListingPassenger): boolean {
    return flying ?? true;
  }

  override export(): object {
    return { passengersListing: this.passengers().map((each) => this.tell(each)) };
  }

  protected override fieldsOf(record: ListingPassenger): PassengerFields {
    const { listingDoBRestricted, ticketType, ticketTypeSelectorDisabled, ticketDisabled } =
      this.bookingPage.config();
    // A change locks what was told before. The birth date alone can stay open: if it is required
    // and the record has none, a lock would leave a gap that nobody could fill. With '1980-05-04'
    // on file it is locked like the rest.
    const isChanged = !!this.bookingPage.info()?.modify;
    const toldDay = dateOf(record.birthDate);
    // The API gives today as the birth date where it knows none. Such a date starts empty, so that
    // a required birth date is asked for and today isn't taken for an answer.
    const birthDate = toldDay === dayFromToday() ? '' : toldDay;
    // A ticket type from the config goes before that of the record, but 'none' counts as no type.
    // With ticketDisabled the number has no rules and is locked, so an empty one doesn't hold up
    // the booking.
    return {
      birthDate: {
        start: birthDate,
        rules: listingDoBRestricted ? [CustomValidators.birthdateRequiredValidator] : [],
        // The other flight may ask what the first did not.
        isLocked: isChanged && !(listingDoBRestricted && !birthDate),
        isClearable: !listingDoBRestricted && this.isOfCargoAirline(),
      },
      gender: {
        start: record.gender || this.genderOf(record),
        rules: [Validators.required],
        isLocked: isChanged,
      },
      ticketType: {
        start: ticketType && ticketType !== 'none' ? ticketType : record.ticketType,
        rules: [Validators.required],
        isLocked: isChanged || !!ticketTypeSelectorDisabled,
      },
      ticketNumber: {
        start: record.ticketId,
        rules: ticketDisabled
          ? []
          : [
              Validators.required,
              CustomValidators.number,
              CustomValidators.minDigitsLength(13),
              Validators.maxLength(14),
            ],
        isLocked: isChanged || !!ticketDisabled,
      },
      ...this.requestOf(record),
    };
  }

  protected override emailOf({ email }: ListingPassenger): string {
    return email ?? '';
  }

  /** The session knows that of the member alone. */
  private genderOf(record: ListingPassenger): string | undefined {
    return isEmployee(record) ? this.account()?.gender : undefined;
  }

  /** What the airline wants to know of the employee beside all that. */
  private requestOf(record: ListingPassenger): PassengerFields | undefined {
    // Both must hold: the page asks for a listing request, and the passenger is the employee.
    // Otherwise undefined is returned, and spreading it adds no field.
    if (!this.bookingPage.config().listingRequest || !isEmployee(record)) return undefined;
    return listingRequestFields(record, this.isOfCargoAirline());
  }

  private tell({ record, values }: CheckoutPassenger<ListingPassenger>) {
    // Only the names of these fields are used here; the answers come from values. Names that were
    // not asked for therefore never reach the booking.
    const request = this.requestOf(record);
    // Whoever stays behind gets today as their birth date instead of the value entered.
    // isEmployeeFlying passes on the flag as it came, so it stays undefined where the record has
    // none.
    return {
      firstName: record.firstName,
      lastName: record.lastName,
      middleName: record.middleName,
      birthDate: listingDate(this.isFlying(record) ? values.birthDate : dayFromToday()),
      gender: values.gender,
      ticketType: values.ticketType,
      eTicketNumber: values.ticketNumber,
      employeeHireDate: record.employeeDateOfHire,
      employeeStatus: record.employeeStatus,
      relationshipId: record.relationshipId,
      employeeNumber: record.employeeNumber,
      relationshipDescription: record.relationshipDescription,
      passengerType: isEmployee(record) ? 'EM' : 'EL',
      isEmployeeFlying: record.flying,
      idListingTraveler: record.idListingTraveler,
      ...(request && toldListingRequest(request, values)),
    };
  }
}
