/*
 * Decides whether the current member may be recorded, and passes starts, events and identity on to
 * the recorder. The decision rests on two remote values, a switch and an optional list of member
 * ids, read after a fetch has been tried. Starting and marking events go through it; stopping and
 * asking for the state go straight to the recorder. Failures of the recorder end here, except in
 * registerMember, whose rejection reaches a direct caller.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { AppInfoService } from '@app/core/phone/app-info.service';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { SmartlookSdk } from '@app/core/vendors/smartlook.sdk';
import { RemoteConfigService } from './remote-config.service';

/** Records the sessions of the members whom the remote configuration allows to be recorded. */
@Injectable({ providedIn: 'root' })
export class SmartlookHelper {
  private readonly smartlook = inject(SmartlookSdk);
  private readonly store = inject(Store);
  private readonly remoteConfigService = inject(RemoteConfigService);
  private readonly appInfo = inject(AppInfoService);

  /** By member. */
  private readonly isRecordeable = new Map<number | undefined, boolean>();

  /** Fails while the switch of session recording is not known. */
  async isRecordeableMember(): Promise<boolean> {
    const user = await firstValueFrom(this.store.select(selectUser));
    const id = user?.member.orvo_user_id;
    // A failed fetch does not reject here: the values of the last good one then decide.
    await this.remoteConfigService.fetchAndActivate();
    const decided = this.isRecordeable.get(id);
    if (decided !== undefined) {
      return decided;
    }
    const on = this.remoteConfigService.value('initSmartlook');
    if (on === undefined) {
      throw new Error('Session recording has no switch yet');
    }
    const { members = [] } = JSON.parse(this.remoteConfigService.value('memberSmartlook') ?? '{}');
    // Without a list the switch alone decides. That answer is not kept, so a switch turned over by
    // a later fetch counts at the next call.
    if (!members.length) {
      return JSON.parse(on);
    }
    // With the switch at "true" and the list [42], member 42 gets true and member 43 gets false.
    // Either answer is kept for that id as long as the service lives, so later changes of switch
    // or list do not reach it.
    const recordeable = JSON.parse(on) && members.includes(id);
    this.isRecordeable.set(id, recordeable);
    return recordeable;
  }

  /** A failure is its result. */
  async startSmartlook(): Promise<unknown> {
    try {
      if (this.smartlook.available && (await this.isRecordeableMember())) {
        // The order matters: when the start fails, nobody is identified.
        await this.smartlook.start();
        await this.registerMember();
      }
      return undefined;
    } catch (failure) {
      return failure;
    }
  }

  stopRecording(): Promise<void> {
    return this.smartlook.stop().catch(() => undefined);
  }

  async registerMember(): Promise<true> {
    const user = await firstValueFrom(this.store.select(selectUser));
    // Without an account nothing is sent, and the result is true all the same.
    if (user?.account) {
      const { account, member } = user;
      await this.smartlook.identify({
        identifier: String(account.employeeNumber),
        name: `${member.first_name} ${member.last_name}`,
        email: member.email ?? '',
        properties: {
          airline: String(account.airlineCode),
          hotelID: String(member.orvo_user_id),
          webappID: String(member.id),
          appVersion: await this.appInfo.version(),
        },
      });
    }
    return true;
  }

  /** Dropped when the member may not be recorded or the recorder fails. */
  async customEvent(name: string, props?: object): Promise<void> {
    try {
      // Each event asks anew, which means another fetch or a share in one under way.
      if (this.smartlook.available && (await this.isRecordeableMember())) {
        await this.smartlook.track(name, props);
      }
    } catch {
      // A recording without this mark is still a recording.
    }
  }

  customRevenueEvent(type: string, revenue: unknown): Promise<void> {
    return this.customEvent('Revenue Event', { type, revenue });
  }

  sessionUrl(): Promise<string | undefined> {
    return this.smartlook.sessionUrl().catch(() => undefined);
  }

  isRecording(): Promise<boolean> {
    return this.smartlook.isRecording().catch(() => false);
  }
}
