import { computed, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { FraudBeaconService } from '@app/core/phone/fraud-beacon.service';
import { PlatformService } from '@app/core/phone/platform.service';
import { environment } from '@app/core/settings/environment';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';
import { RiskifiedScript } from '@app/core/vendors/riskified.script';
import * as BeaconActions from './beacon.actions';
import { selectBeaconSessionId, selectBeaconStarted } from './beacon.selectors';

const ignore = () => undefined;

/**
 * Hotel bookings are screened for fraud: the beacon's session id tells the screening which visit was whose. What waits
 * for the phone fails with it; a booking goes out without an id then.
 */
@Injectable({ providedIn: 'root' })
export class BeaconHelper {
  private readonly store = inject(Store);
  private readonly beacon = inject(FraudBeaconService);
  private readonly script = inject(RiskifiedScript);
  private readonly isPhone = inject(PlatformService).isNative;
  private readonly appConfig = this.store.selectSignal(selectAppConfig);

  readonly getSessionId = this.store.selectSignal(selectBeaconSessionId);
  readonly isBeaconStarted = this.store.selectSignal(selectBeaconStarted);
  readonly isRiskifiedEnabled = computed(() => {
    const { riskifiedShop, riskifiedScript } = environment;
    const isSetUp = riskifiedShop && (this.isPhone || riskifiedScript);
    return !!isSetUp && this.appConfig()?.['riskified_enabled'] === '1';
  });

  /** Gives the id of the session, if the screening is on. The web app has a beacon only where it is asked for. */
  async setupRiskifiedBeacon(forWeb = false): Promise<string | undefined> {
    if (!this.isRiskifiedEnabled()) return undefined;
    const running = await this.beacon.getSessionToken();
    if (running && running === this.getSessionId() && this.isBeaconStarted()) return running;

    const sessionId = crypto.randomUUID();
    if (this.isPhone) await this.beacon.startBeacon(sessionId);
    else if (forWeb) this.script.start(sessionId);
    else return sessionId;
    this.store.dispatch(BeaconActions.setBeaconSessionId({ sessionId }));
    this.store.dispatch(BeaconActions.setBeaconStarted({ beaconStarted: true }));
    return sessionId;
  }

  /** Each booking has a session of its own. */
  async updateSessionId(): Promise<string | undefined> {
    if (!this.isRiskifiedEnabled()) return undefined;
    if (!this.isBeaconStarted()) return this.setupRiskifiedBeacon();
    const sessionId = crypto.randomUUID();
    this.beacon.updateSessionToken(sessionId).catch(ignore);
    this.store.dispatch(BeaconActions.setBeaconSessionId({ sessionId }));
    return sessionId;
  }

  /** Tells the phone's beacon what the member sees. */
  async trackScreen(): Promise<void> {
    if (this.isRiskifiedEnabled()) await this.beacon.logRequest(location.href);
  }

  async resetFlags(): Promise<void> {
    this.store.dispatch(BeaconActions.setBeaconSessionId({ sessionId: '' }));
    await this.beacon.resetFlags();
  }

  async deleteSessionId(): Promise<void> {
    if (!this.isRiskifiedEnabled()) return;
    this.beacon.deleteSessionToken().catch(ignore);
    this.store.dispatch(BeaconActions.setBeaconSessionId({ sessionId: '' }));
  }

  /** Empty on the web. */
  getNativeUserAgent(): Promise<string> {
    return this.beacon.getUserAgent();
  }
}
