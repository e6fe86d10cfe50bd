/*
 * Renders the card for two trips and matches its whole trimmed text, one with a full airline name
 * and a real date, one with neither.
 */
import { TestBed } from '@angular/core/testing';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { CobusPendingAuthorizationCardComponent } from './cobus-pending-authorization-card.component';

// "NORVANE AIR (NV)" loses its last four characters, and "NV" has fewer than that, so nothing
// stands before the route.
it.each([
  [
    { transportingAirline: 'NORVANE AIR (NV)', bookFrom: '2027-06-07' },
    /^Norvane Air BOS - LIS .* Mon, Jun 07 - /,
  ],
  [{ transportingAirline: 'NV', bookFrom: 'any time' }, /^BOS - LIS .* any time - .*XYZ$/],
])('shows what it knows of %j', async (known, shown) => {
  TestBed.configureTestingModule({ providers: [provideTestPage()] });
  const card = TestBed.createComponent(CobusPendingAuthorizationCardComponent);
  setInputs(card, { authorization: { ...known, route: 'BOS - LIS', reasonForTravelCode: 'XYZ' } });
  await card.whenStable();
  expect(card.nativeElement.textContent.trim()).toMatch(shown);
});
