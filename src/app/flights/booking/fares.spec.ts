/*
 * Checks when the sum of a booking counts as known. Where payment is shown, the total fare has to
 * be there; any other amount may be absent and counts as 0, but one that is present and no number
 * makes the sum unknown.
 */
import { BookingConfig, PageInfo } from './booking-page.model';
import { hasFares } from './fares';

// `Number(' ')` is 0, so only trimming catches a blank fare, while '$24.50' fails as NaN.
it.each<[string, PageInfo['fares'], BookingConfig, boolean]>([
  ['all are there', { totalFares: '62.40', orvoFee: 1.95, tfc: '' }, { showPaymentInfo: true }, true],
  ['the flights are free', { totalFares: 0 }, { showPaymentInfo: true }, true],
  ['the fare is missing', { tfc: '8.20' }, { showPaymentInfo: true }, false],
  ['the fare is empty', { totalFares: '' }, { showPaymentInfo: true }, false],
  ['the fare is blank', { totalFares: ' ' }, { showPaymentInfo: true }, false],
  ['nobody pays here', undefined, {}, true],
  ['nobody pays here, and the fares are null', null, {}, true],
  ['one is no number', { totalFares: '62.40', tfc: 'N/A' }, { showPaymentInfo: true }, false],
  ['the insurance has no price', { totalFares: 0 }, { insurance: { insuranceFare: '$24.50' } }, false],
])('tells whether the sum can be known: %s', (_, fares, config, isKnown) => {
  expect(hasFares({ passengers: [], fares, config })).toBe(isKnown);
});
