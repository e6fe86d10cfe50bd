/*
 * Tests that the offer appears once configuration and feature flags allow it, even when they
 * arrive after the component has been rendered. Of six travelers, just the two who can still be
 * invited may be listed, each with the fitting button.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AppConfigActions, FeatureFlagsActions } from '@app/core/store/shared/shared.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { ExtendYourBenefitsComponent } from './extend-your-benefits.component';

/**
 * Each traveler below differs from this one in at most one respect besides id and name, so each
 * exclusion is tested by itself.
 */
const invitable = { travelerStatus: 'Active', eligibleForTravelerProgram: true, invitedTravelerStatus: '' };
const travelers = [
  { ...invitable, id: '1', firstName: 'Rui' },
  { ...invitable, id: '2', firstName: 'Mia', invitedTravelerStatus: 'pending' },
  { ...invitable, id: '3', firstName: 'Lena', invitedTravelerStatus: 'confirmed' },
  { ...invitable, id: '4', firstName: 'Sofia', travelerStatus: 'Inactive' },
  { ...invitable, id: '5', firstName: 'Theo', eligibleForTravelerProgram: false },
  { ...invitable, id: '6', firstName: 'At home' },
];
/**
 * Spreading the string gives the ids '1' to '5'. The first passenger has no id, and traveler 6 is
 * not on the flight.
 */
const flight = { passengers: [{}, ...'12345'].map((entityId) => ({ entityId })) };

it('offers accounts to those on the flight who may have one, however late it is known that they can', async () => {
  TestBed.configureTestingModule({ providers: [provideTestPage()] });
  const fixture = TestBed.createComponent(ExtendYourBenefitsComponent);
  setInputs(fixture, { reservationDetails: [[flight]], isBought: true });
  await fixture.whenStable();
  const api = TestBed.inject(HttpTestingController);
  // The tickets are bought but inviting is not enabled yet, so no request may have gone out.
  api.verify();

  const store = TestBed.inject(Store);
  store.dispatch(AppConfigActions.getAppConfigSuccess({ config: { invite_eligible_travelers: '1' } }));
  store.dispatch(FeatureFlagsActions.loadFeatureFlagsSuccess({ featureFlags: ['invite_eligible_traveler'] }));
  await fixture.whenStable();
  const answer = { travelers, config: {}, relationships: [] };
  api.expectOne(({ url }) => url.endsWith('/profile/travelers.json')).flush(answer);
  const rows = () => [...fixture.nativeElement.querySelectorAll('li')] as HTMLElement[];
  // Rui has no invitation and gets the send button; Mia's is pending, so hers is for sending
  // again. The other four are left out.
  await vi.waitFor(() =>
    expect(rows().map((row) => row.textContent.replace(/\s+/g, ' ').trim())).toEqual([
      expect.stringMatching(/^Rui \S+send_button$/),
      expect.stringMatching(/^Mia .*pending \S+resend_button$/),
    ]),
  );
});
