import { inject, Injectable } from '@angular/core';
import type { LDClient, LDContext } from 'launchdarkly-js-client-sdk';
import { BackgroundService } from '@app/core/background/background.service';
import { environment } from '@app/core/settings/environment';

export type FlagContext = LDContext;

const warn = (error: unknown) => console.warn('[LAUNCHDARKLY ERROR]', error);

/** Keeps at most one client open. */
@Injectable({ providedIn: 'root' })
export class LaunchdarklySdk {
  private readonly background = inject(BackgroundService);
  private client: Promise<LDClient | void> = Promise.resolve();

  open(context: FlagContext): void {
    if (environment.launchDarkly.clientId) {
      this.client = this.close()
        .then(() => this.background.run('outside services', () => this.create(context)))
        .catch(warn);
    }
  }

  close(): Promise<void> {
    const closed = this.client.then((client) => client?.close()).catch(warn);
    this.client = closed;
    return closed;
  }

  private async create(context: FlagContext): Promise<LDClient> {
    const { initialize } = await import('launchdarkly-js-client-sdk');
    // With its page goals the service gets the addresses of pages, and all that they hold.
    const client = initialize(environment.launchDarkly.clientId, context, { fetchGoals: false });
    client.on('error', warn);
    return client;
  }
}
