/*
 * Checks which words a refused booking gets, using the real English texts of the booking and
 * modify areas instead of invented ones. Every test goes through the same small helper, which asks
 * the service for a code and a tool.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import ofModifications from '../../modify/texts/en.json';
import { BookingErrorsService } from './booking-errors.service';
import english from './texts/en.json';

/**
 * Split at single blanks below, so each piece but the last must end in one. Without it two codes
 * would fuse into a name that no text knows.
 */
const codes =
  'AddressTooLong AgentLocked AllotmentsError AmtExceeded ApplicationError AutorizationFailed CCExp ' +
  'CancelRefundEdgeTimeOut CheckMinimumConnectionTime CobusError CreditCardNoLongerAccepted CreditCardWrong ' +
  'DatabaseError DateOfBirthRequired DepartureTooClose DuplicateBooking DuplicatedNames DuplicatedPurchaseError ' +
  'EmpIsAnInfant GDSError GatewayFailed HoldDateOverPassed IncorrectLengthBillingAddress ' +
  'IncorrectLengthPhoneNumber IncorrectLengthZipCode InfantTravelingAlone InsuranceError InvalidBillingAddress ' +
  'InvalidCCCode InvalidCCExpDate InvalidCCNum InvalidCCType ItineraryNotAllowed LegStatusNotNormal ' +
  'ListingToolInvalidTicketNumber ListingToolReassociationFailed ListingToolReassociationFailedOnCities ' +
  'ListingToolReassociationFailedOnClass ListingToolReassociationFailedOnCouponStatus ' +
  'ListingToolReassociationInvalid MissingInformationError ModifyError ModifyWrongOrder NameMismatch NameTooLong ' +
  'NoFareAvailable NoFlight NoFundsOnCostCenter NoInfant NotAllowedToBook NotEligibleForEticket NotOpenForSale ' +
  'NotOpenForSale_2 NumberInParty PassportError PurchaseEdgeTimeOut SessionTimeoutError TN01 ' +
  'UnableToRetrievePricingFromCRS UserNotFound ZipCodeWrong btn-value cancelError_IETControlNotTaken ' +
  'error_occurred generic-problem no-result noFaresFound noPassengersFound noTravelersFound prc-desc prc-error ' +
  'sec-desc sec-error try_again';

describe('why a booking is refused', () => {
  // Injects at each call, not once at the top, because the module is configured only in
  // beforeEach.
  const reasonOf = (...refusal: Parameters<BookingErrorsService['reasonOf']>) =>
    TestBed.inject(BookingErrorsService).reasonOf(...refusal);

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'en' })] });
    const texts = TestBed.inject(TranslateService);
    // The last argument merges. Without it the texts of the second area would replace those of the
    // first.
    for (const area of [english, ofModifications]) texts.setTranslation('en', area, true);
  });

  it('is told for every code of an airline', () => {
    // Whatever has no words is left in the list, so a failing run names the codes concerned. The
    // tool must not be 'listing' here: that one gives back the code itself, and no gap would show.
    expect(codes.split(' ').filter((code) => !reasonOf(code, 'ticketing'))).toEqual([]);
    expect(reasonOf('CCExp', 'ticketing')).toBe('The credit card has expired.');
    // This code has no text of its own and borrows that of NoFlight, the first in its group.
    expect(reasonOf('NotOpenForSale_2', 'cobus')).toBe(english.flights.booking.errors.NoFlight);
  });

  it('is told in the words of the airline for a listing alone', () => {
    const words = 'Flight NV1284 has left.';
    // A whole sentence is found neither in a group nor among the texts. For a listing it comes
    // back unchanged, for ticketing nothing does.
    expect([reasonOf(words, 'listing'), reasonOf(words, 'ticketing')]).toEqual([words, undefined]);
    expect(reasonOf({ code: 7 }, 'listing')).toBeUndefined();
  });
});
