import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { FraudBeaconService } from '@app/core/phone/fraud-beacon.service';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';
import * as BeaconActions from './beacon.actions';

/** Hotel bookings are screened for fraud: the beacon's session id tells the screening which visit was whose. */
@Injectable({ providedIn: 'root' })
export class BeaconHelper {
  private readonly store = inject(Store);
  private readonly beacon = inject(FraudBeaconService);
  private readonly appConfig = this.store.selectSignal(selectAppConfig);

  async resetFlags(): Promise<void> {
    this.store.dispatch(BeaconActions.setBeaconSessionId({ sessionId: '' }));
    await this.beacon.resetFlags();
  }

  async deleteSessionId(): Promise<void> {
    if (this.appConfig()?.['riskified_enabled'] !== '1') return;
    // Nobody waits for the phone's part, nor for its failure.
    this.beacon.deleteSessionToken().catch(() => undefined);
    this.store.dispatch(BeaconActions.setBeaconSessionId({ sessionId: '' }));
  }
}
