import { inject, Injectable, signal } from '@angular/core';
import { BeaconHelper } from '@app/core/fraud/beacon.helper';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { HotelBooking } from '../hotel-booking.model';

type VisitNames = Pick<HotelBooking, 'riskifiedSid' | 'smartlookUrl' | 'nativeUserAgent'>;

const ignore = () => undefined;

/** What outside services call a visit of the checkout. A booking goes out without what has not come by then. */
@Injectable()
export class CheckoutVisitService {
  private readonly beacon = inject(BeaconHelper);
  private readonly smartlook = inject(SmartlookHelper);

  readonly names = signal<VisitNames>({});

  /** Whoever comes back after a booking is a new visitor for the beacon. */
  begin(): void {
    void this.smartlook.sessionUrl().then((smartlookUrl) => this.add({ smartlookUrl }));
    this.beacon
      .setupRiskifiedBeacon(true)
      .then((riskifiedSid) => this.add({ riskifiedSid }))
      .then(() => this.beacon.trackScreen())
      .catch(ignore);
    this.beacon
      .getNativeUserAgent()
      .then((agent) => this.add({ nativeUserAgent: agent || undefined }))
      .catch(ignore);
  }

  private add(names: VisitNames): void {
    this.names.update((known) => ({ ...known, ...names }));
  }
}
