import { Injectable } from '@angular/core';
import { environment } from '@app/core/settings/environment';
import { addScript } from './add-script';
import { loadOnce } from './load-once';

/** What the provider's script offers. */
export interface Affirm {
  checkout: { (record: object): void; open(handlers: AffirmHandlers): void };
  apiKey: { setPublicApiKey(key: string): void; checkPublicApiKey(): unknown };
  ui: { refresh(): unknown };
}

export interface AffirmHandlers {
  onSuccess: (result: { checkout_token: string }) => unknown;
  /** The reason is "canceled" when the member has left. */
  onFail: (error: { reason: string }) => unknown;
  onOpen: () => unknown;
}

const page = globalThis as { affirm?: object };

/** Pay-over-time is a script alone. */
@Injectable({ providedIn: 'root' })
export class AffirmSdk {
  readonly load = loadOnce(async (key: string): Promise<Affirm> => {
    if (!environment.affirmScript) throw new Error('Pay-over-time is switched off');
    // Where the script looks for its settings when it starts.
    const settings = [['set', [{ public_api_key: key }]]];
    page.affirm = { _: [], checkout: { _: settings }, ui: { _: [] } };
    await addScript(environment.affirmScript);
    // Ad blockers put an empty script in its place.
    if (!('apiKey' in page.affirm)) throw new Error('Pay-over-time has not started');
    return page.affirm as Affirm;
  });
}
