import { Injectable } from '@angular/core';
import { masked } from '@app/core/privacy/masked';
import { environment } from '@app/core/settings/environment';

interface RecordedPerson {
  identifier: string;
  name: string;
  email: string;
  properties: Record<string, string>;
}

type Operation = (...input: unknown[]) => void;

/** Records on phones alone, through a plugin that stands on the page as a global and answers by callbacks. */
@Injectable({ providedIn: 'root' })
export class SmartlookSdk {
  get available(): boolean {
    return !!environment.smartlookToken && 'Smartlook' in globalThis;
  }

  async start(): Promise<void> {
    await this.call('setProjectKey', { key: environment.smartlookToken });
    await this.call('start');
  }

  stop(): Promise<void> {
    return this.call('stop');
  }

  /** The plugin refuses empty values; the others still count. */
  async identify({ identifier, name, email, properties }: RecordedPerson): Promise<void> {
    await Promise.allSettled([
      this.call('setUserIdentifier', { identifier }),
      this.call('setUserName', { name }),
      this.call('setUserEmail', { email }),
      ...Object.entries(properties).map(([propertyName, value]) =>
        this.call('setUserProperty', { propertyName, value }),
      ),
    ]);
  }

  track(eventName: string, props?: object): Promise<void> {
    return this.call('trackEvent', { eventName, props: masked(props) });
  }

  sessionUrl(): Promise<string> {
    return this.call('getSessionUrl');
  }

  isRecording(): Promise<boolean> {
    return this.call('isRecording');
  }

  private call<Answer>(operation: string, ...options: object[]): Promise<Answer> {
    const { Smartlook } = globalThis as unknown as { Smartlook: Record<string, Operation> };
    return new Promise((resolve, reject) => Smartlook[operation](...options, resolve, reject));
  }
}
