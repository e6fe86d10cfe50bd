import { inject, Injectable, signal } from '@angular/core';
import { defer, firstValueFrom, timeout } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';
import { readLocal, writeLocal } from '@app/core/phone/local-storage';
import { FirebaseSdk } from '@app/core/vendors/firebase.sdk';

const COPY = 'remote_fetch';
const PATIENCE = 5000;

/** By key. */
type Copy = Record<string, { _value?: unknown } | null>;

/** Content and switches that change without a new release. Readers use the copy of the last good fetch. */
@Injectable({ providedIn: 'root' })
export class RemoteConfigService {
  private readonly firebase = inject(FirebaseSdk);
  private readonly background = inject(BackgroundService);

  private readonly copy = signal(storedCopy());
  private refresh?: Promise<void>;

  /** Failures are kept from the caller, unless it asks for them. Callers at the same time share one fetch. */
  async fetchAndActivate(failOnError = false): Promise<void> {
    this.refresh ??= this.copyValues().finally(() => (this.refresh = undefined));
    try {
      await this.refresh;
    } catch (error) {
      console.warn('Remote configuration could not be fetched', error);
      if (failOnError) {
        throw new Error('Remote configuration could not be fetched', { cause: error });
      }
    }
  }

  /** The text of a key, as configured. What is computed from it follows the next fetch. */
  value(key: string): string | undefined {
    const value = this.copy()[key]?._value;
    return typeof value === 'string' ? value : undefined;
  }

  /** A structured value; nothing if there is none, or none that can be read. */
  json(key: string): unknown {
    const text = this.value(key);
    try {
      return text && JSON.parse(text);
    } catch (error) {
      console.warn(`The remote configuration holds no JSON under ${key}`, error);
      return undefined;
    }
  }

  async auth(): Promise<void> {
    if (!this.firebase.hasKeys) {
      return;
    }
    try {
      await this.background.run('outside services', () => this.firebase.signInAnonymously());
      console.warn('Authed with firebase');
    } catch (error) {
      const { code, message } = error as { code?: string; message?: string };
      console.warn(code, message);
    }
  }

  private async copyValues(): Promise<void> {
    const values = await firstValueFrom(defer(() => this.firebase.remoteValues()).pipe(timeout(PATIENCE)));
    const copy: Copy = Object.fromEntries(
      Object.entries(values).map(([key, value]) => [key, { _value: value }]),
    );
    writeLocal(COPY, JSON.stringify(copy));
    this.copy.set(copy);
  }
}

function storedCopy(): Copy {
  try {
    return JSON.parse(readLocal(COPY) ?? '') ?? {};
  } catch {
    return {};
  }
}
