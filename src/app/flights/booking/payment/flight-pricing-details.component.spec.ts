/*
 * Renders the pricing details with fares that faresOf has prepared and compares the visible rows
 * with the expected text. The cases mix numbers, strings, empty and null amounts, and vary the
 * chosen insurance, so they cover the calculation as well as the display.
 */
import { TestBed } from '@angular/core/testing';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { PageInfo } from '../booking-page.model';
import { faresOf } from '../fares';
import { FlightPricingDetailsComponent } from './flight-pricing-details.component';

/** What the API charges, and what the member has chosen of the insurance. */
type Case = [fares: PageInfo['fares'], insurance: number | undefined, currency: string, rows: string[]];

/**
 * The empty and the null fee get no row, and the rest adds up: 1.95 + 21.65 + 101.19 = 124.79.
 */
const odd = { callCenterFee: '', orvoFee: 1.95, tfc: '21.65', totalFares: '101.19', activationFee: null };

// The insurance argument replaces the amount in the fares, even when it is 0; undefined leaves the
// '24.50' in place, so 0.10 + 0.20 + 24.50 gives 24.80.
it.each<Case>([
  [odd, undefined, 'USD', ['orvoFee $1.95', 'tfc $21.65', 'totalFares $101.19', 'grand_total $124.79']],
  // Two are insured.
  [
    odd,
    49,
    'USD',
    ['orvoFee $1.95', 'tfc $21.65', 'insurance $49.00', 'totalFares $101.19', 'grand_total $173.79'],
  ],
  // An allotment halves the fare. The API's own insurance holds until the member has answered.
  [
    { ...odd, totalFares: 50.6, insurance: '24.50' },
    0,
    'USD',
    ['orvoFee $1.95', 'tfc $21.65', 'totalFares $50.60', 'grand_total $74.20'],
  ],
  [
    { totalFares: '0.10', tfc: 0.2, insurance: '24.50' },
    undefined,
    'USD',
    ['tfc $0.20', 'insurance $24.50', 'totalFares $0.10', 'grand_total $24.80'],
  ],
  [
    { totalFares: '2104.35', activationFee: '3.3' },
    undefined,
    'MXN',
    ['totalFares MX$2,104.35', 'activationFee MX$3.30', 'grand_total MX$2,107.65'],
  ],
  [{ totalFares: 0 }, undefined, 'USD', ['grand_total $0.00']],
])('lists what %o and an insurance of %s cost', async (fares, insurance, currency, rows) => {
  TestBed.configureTestingModule({ providers: [provideTestPage(), provideTestDialogue()] });
  const fixture = TestBed.createComponent(FlightPricingDetailsComponent);
  setInputs(fixture, { fares: faresOf({ fares }, insurance), currency });
  await fixture.whenStable();
  // One string per row, label and amount joined by a space. The labels are expected as translation
  // keys, and the sum comes last in document order.
  const shown = [...fixture.nativeElement.querySelectorAll('.facts > div, .sum')].map((row: Element) =>
    [...row.children].map(({ textContent }) => textContent).join(' '),
  );
  expect(shown).toEqual(rows);
});
