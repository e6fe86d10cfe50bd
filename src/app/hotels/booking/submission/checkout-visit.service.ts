import { inject, Injectable, signal } from '@angular/core';
import { BeaconHelper } from '@app/core/fraud/beacon.helper';
import { reports } from '@app/core/services/reports';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { HotelBooking } from '../hotel-booking.model';

type VisitNames = Pick<HotelBooking, 'riskifiedSid' | 'smartlookUrl' | 'nativeUserAgent'>;

/** What outside services call a visit of the checkout. A booking goes out without what has not come by then. */
@Injectable()
export class CheckoutVisitService {
  private readonly beacon = inject(BeaconHelper);
  private readonly smartlook = inject(SmartlookHelper);

  readonly names = signal<VisitNames>({});

  /** Whoever comes back after a booking is a new visitor for the beacon. */
  begin(): void {
    this.beginRecording();
    this.beginBeacon();
    this.nameAgent();
  }

  private readonly beginRecording = reports(async () =>
    this.add({ smartlookUrl: await this.smartlook.sessionUrl() }),
  );

  private readonly beginBeacon = reports(async () => {
    this.add({ riskifiedSid: await this.beacon.setupRiskifiedBeacon(true) });
    await this.beacon.trackScreen();
  });

  private readonly nameAgent = reports(async () =>
    this.add({ nativeUserAgent: (await this.beacon.getNativeUserAgent()) || undefined }),
  );

  private add(names: VisitNames): void {
    this.names.update((known) => ({ ...known, ...names }));
  }
}
