/*
 * Runs two visits against fake services and checks that each gets its own session name, while a
 * rejected, an empty and a pending answer hold nothing up.
 */
import { TestBed } from '@angular/core/testing';
import { BeaconHelper } from '@app/core/fraud/beacon.helper';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { CheckoutVisitService } from './checkout-visit.service';

it('names each visit anew, and leaves out what a service does not answer', async () => {
  // Handed out one per call, so the second round passes only if `begin` asks again.
  const sessions = ['first', 'second'];
  const beacon = {
    setupRiskifiedBeacon: async () => sessions.shift(),
    trackScreen: () => Promise.reject(new Error('No such plugin')),
    getNativeUserAgent: async () => '',
  };
  // Never settles, so `smartlookUrl` must stay out of the names.
  const smartlook = { sessionUrl: () => new Promise(() => undefined) };
  TestBed.configureTestingModule({
    providers: [
      CheckoutVisitService,
      { provide: BeaconHelper, useValue: beacon },
      { provide: SmartlookHelper, useValue: smartlook },
    ],
  });
  const visit = TestBed.inject(CheckoutVisitService);
  for (const riskifiedSid of ['first', 'second']) {
    visit.begin();
    // The answers arrive later, hence the wait.
    await vi.waitFor(() => expect(visit.names()).toEqual({ riskifiedSid, nativeUserAgent: undefined }));
  }
});
