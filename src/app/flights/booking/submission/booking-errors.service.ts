/*
 * Turns the code with which a booking was refused into a sentence for the member. Codes that call
 * for the same reaction are first reduced to the head of their group, and that name is then looked
 * up among the translated booking errors. Callers get undefined where nothing specific can be said
 * and have to fall back on general words.
 */
import { inject, Injectable } from '@angular/core';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { BookingTool } from '../booking-page.model';

/** Codes that ask the same of the member. Only the first has words. */
const sameWords = [
  [
    'NoFlight',
    'DepartureTooClose',
    'HoldDateOverPassed',
    'ItineraryNotAllowed',
    'LegStatusNotNormal',
    'NoFareAvailable',
    'NotOpenForSale',
    'NotOpenForSale_2',
    'no-result',
    'noFaresFound',
  ],
  ['CobusError', 'NoFundsOnCostCenter'],
  ['CreditCardWrong', 'AmtExceeded', 'AutorizationFailed', 'GatewayFailed'],
  ['DateOfBirthRequired', 'EmpIsAnInfant'],
  ['DuplicateBooking', 'DuplicatedPurchaseError'],
  ['InvalidBillingAddress', 'AddressTooLong', 'IncorrectLengthBillingAddress'],
  ['InvalidCCType', 'CreditCardNoLongerAccepted'],
  [
    'ListingToolInvalidTicketNumber',
    'ListingToolReassociationFailed',
    'ListingToolReassociationFailedOnCities',
    'ListingToolReassociationFailedOnClass',
    'ListingToolReassociationFailedOnCouponStatus',
    'ListingToolReassociationInvalid',
  ],
  ['NameMismatch', 'NameTooLong'],
  ['NotAllowedToBook', 'AgentLocked', 'NotEligibleForEticket'],
  ['ZipCodeWrong', 'IncorrectLengthZipCode'],
  ['noPassengersFound', 'noTravelersFound'],
  [
    'try_again',
    'ApplicationError',
    'DatabaseError',
    'GDSError',
    'TN01',
    'UnableToRetrievePricingFromCRS',
    'btn-value',
    'error_occurred',
    'generic-problem',
    'prc-desc',
    'prc-error',
    'sec-desc',
    'sec-error',
  ],
];

/** What the codes mean with which airlines refuse a booking. */
@Injectable({ providedIn: 'root' })
export class BookingErrorsService {
  private readonly messageErrorHandler = inject(MessageErrorHandler);

  /** Nothing where there are only general words. Listings are refused in words, too. */
  reasonOf(code: unknown, toolKey: BookingTool): string | undefined {
    // The body of a failed answer can be of any type, and only text can be a code.
    if (typeof code !== 'string') return undefined;
    // Takes the head of the group: 'GatewayFailed' becomes 'CreditCardWrong'. A code in no group,
    // such as 'CCExp', stands for itself, so it needs no entry above.
    const [worded] = sameWords.find((codes) => codes.includes(code)) ?? [code];
    const known = this.messageErrorHandler.handleTranslation(`flights.booking.errors.${worded}`, null);
    // For a listing the untouched code is returned, not the head of its group, since it may be a
    // sentence of the airline.
    return known ?? (toolKey === 'listing' ? code : undefined);
  }
}
