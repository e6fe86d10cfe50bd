import { Injectable } from '@angular/core';
import { environment } from '@app/core/settings/environment';
import { addScript } from './add-script';

/** The fraud screening of the web app is a script alone. On phones it is a plugin: see `FraudBeaconService`. */
@Injectable({ providedIn: 'root' })
export class RiskifiedScript {
  /** Each session has a script of its own. Nothing waits for it, and nothing lacks it. */
  start(sessionId: string): void {
    const query = new URLSearchParams({ shop: environment.riskifiedShop, sid: sessionId });
    addScript(`${environment.riskifiedScript}?${query}`).catch(() => undefined);
  }
}
