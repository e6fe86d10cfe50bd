import { Validators } from '@angular/forms';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { dayFromToday } from '@app/core/dates/day';
import { DayParts, ListingPassenger } from '../booking-page.model';
import { CheckoutPassenger, PassengerFields } from './passenger-fields';
import { PassengersSection } from './passengers-section';

const asText = (date?: DayParts | null) => (date ? `${date.year}-${date.month}-${date.day}` : '');

/** As the API takes a date of a listing. */
function dateOf(text = '') {
  const [year = '', month = '', day = ''] = text.split('T')[0].split('-');
  return { '(3i)': day, '(2i)': month, '(1i)': year };
}

/** Who is listed for stand-by. */
export class ListingPassengersSection extends PassengersSection<ListingPassenger> {
  override isFlying({ flying }: ListingPassenger): boolean {
    return flying ?? true;
  }

  override export(): object {
    return { passengersListing: this.passengers().map((each) => this.tell(each)) };
  }

  protected override fieldsOf(record: ListingPassenger): PassengerFields {
    const { listingDoBRestricted, ticketType, ticketTypeSelectorDisabled, ticketDisabled } =
      this.bookingPage.config();
    const isChanged = !!this.bookingPage.info()?.modify;
    const birthDate = asText(record.birthDate);
    return {
      birthDate: {
        start: birthDate === dayFromToday() ? '' : birthDate,
        rules: listingDoBRestricted ? [CustomValidators.birthdateRequiredValidator] : [],
        isLocked: isChanged,
      },
      gender: { start: record.gender, rules: [Validators.required], isLocked: isChanged },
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
    };
  }

  protected override emailOf({ email }: ListingPassenger): string {
    return email ?? '';
  }

  private tell({ record, values }: CheckoutPassenger<ListingPassenger>) {
    return {
      firstName: record.firstName,
      lastName: record.lastName,
      middleName: record.middleName,
      birthDate: dateOf(this.isFlying(record) ? values.birthDate : dayFromToday()),
      gender: values.gender,
      ticketType: values.ticketType,
      eTicketNumber: values.ticketNumber,
      employeeHireDate: record.employeeDateOfHire,
      employeeStatus: record.employeeStatus,
      relationshipId: record.relationshipId,
      employeeNumber: record.employeeNumber,
      relationshipDescription: record.relationshipDescription,
      passengerType: record.relationshipId === '1' ? 'EM' : 'EL',
      isEmployeeFlying: record.flying,
      idListingTraveler: record.idListingTraveler,
    };
  }
}
