/*
 * Asks the phone for permission, then either registers it for the member or notes the refusal in
 * the member's settings. `turnNotifications` takes the user once and passes it on, so that later
 * steps can tell whether the same member is still logged in. After a grant two things run side by
 * side: tokens go to the push provider and the API as they come, while the settings are read and
 * written back. What is thrown on the way ends as a failed tutorial action.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { from, lastValueFrom, Subscription, timeout } from 'rxjs';
import { ProfileHelper } from '@app/account/member/profile.helper';
import { AppInfoService } from '@app/core/phone/app-info.service';
import { DeviceInfo, DeviceInfoService } from '@app/core/phone/device-info.service';
import { removeLocal } from '@app/core/phone/local-storage';
import { PushProviderService } from '@app/core/phone/push-provider.service';
import { environment } from '@app/core/settings/environment';
import { AuthApiActions, ProfileSettingsActions } from '@app/core/store/auth/auth.actions';
import { selectCurrentSession, selectUserSettings } from '@app/core/store/auth/auth.selectors';
import { User } from '@app/core/store/auth/session.model';
import { OutcomeService } from '@app/core/store/outcome.service';
import { endedSessions } from '@app/core/store/persistence/logout-reset';
import { deviceRecord } from '@app/core/store/shared/device/device.model';
import { DeviceActions, TutorialActions } from '@app/core/store/shared/shared.actions';

/**
 * In milliseconds, for the answer with the settings.
 */
const PATIENCE = 10_000;

/** Makes the phone one of those that get the member's push messages. */
@Injectable({ providedIn: 'root' })
export class PushRegistrationService {
  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly pushProvider = inject(PushProviderService);
  private readonly deviceInfo = inject(DeviceInfoService);
  private readonly appInfo = inject(AppInfoService);
  private readonly profileHelper = inject(ProfileHelper);
  private readonly session = this.store.selectSignal(selectCurrentSession);
  private readonly settings = this.store.selectSignal(selectUserSettings);
  /**
   * `EMPTY` is closed already, so the first `unsubscribe` does nothing and needs no check.
   */
  private tokens = Subscription.EMPTY;

  async turnNotifications(): Promise<void> {
    const user = this.session();
    if (!user?.member.member_id) return;
    try {
      const permission = await this.pushProvider.requestPermission();
      const device = await this.deviceInfo.read();
      // The member may have taken a while to answer the phone's question and may be logged out by
      // now, or be somebody else.
      if (!this.isLoggedIn(user)) return;
      if (permission === 'granted') await this.register(user, device);
      else await this.followRefusal(device);
    } catch (error) {
      if (this.isLoggedIn(user)) this.fail(error);
    }
  }

  private async register(user: User, device: DeviceInfo): Promise<void> {
    await this.pushProvider.signIn(user.member.email);
    // Without this a second run would leave the earlier subscription in place, and a token would
    // be handled twice.
    this.tokens.unsubscribe();
    // Subscribed before `register()` is called, so that a token that comes while it runs isn't
    // missed.
    this.tokens = this.pushProvider.tokens$.subscribe((token) => {
      // The subscription goes on after this method and after a logout. A token that comes then is
      // nobody's.
      if (!this.isLoggedIn(user)) return;
      // Nobody awaits this promise, so the `catch` in `turnNotifications` can't see its errors and
      // it needs one of its own.
      Promise.all([
        this.pushProvider.setToken(token, user.member.email),
        this.registerDevice(token, user, device),
      ]).catch((error) => this.fail(error));
    });
    await this.pushProvider.register();
    this.store.dispatch(TutorialActions.startTutorialAction());
    await this.saveSettings(device);
  }

  /** The token counts as sent once the API has it. */
  private async registerDevice(token: string, user: User, device: DeviceInfo): Promise<void> {
    // Spares the request when this user's token is already known to have arrived.
    if (this.profileHelper.isFCMTokenStored(token, user)) return;
    // Compared again after the answer. The member id alone wouldn't show that the same member had
    // logged out and in again meanwhile.
    const session = endedSessions();
    const request = deviceRecord(device, await this.appInfo.version(), user.member.member_id, token);
    const { updateInformation, updateInformationSuccess, updateInformationFailure } = DeviceActions;
    const end = await this.outcomes.of(
      updateInformation({ request }),
      updateInformationSuccess,
      updateInformationFailure,
    );
    // Leaving here keeps the token unstored, so it is sent again the next time it comes.
    if (end?.type !== updateInformationSuccess.type || session !== endedSessions()) return;
    this.profileHelper.storeFCMToken(token, user);
    // The phone is no longer that of whoever was there before.
    removeLocal('signed_off');
  }

  /** What was switched off stays so. A new device gets everything. */
  private async saveSettings({ uuid }: DeviceInfo): Promise<void> {
    const device = { device_uuid: uuid, application: environment.application };
    const answer = this.outcomes.of(
      ProfileSettingsActions.getNotificationSettings({ params: device }),
      AuthApiActions.getNotificationSettingsSuccess,
    );
    const held = (await lastValueFrom(from(answer).pipe(timeout(PATIENCE))))?.settings;
    // Going on without an answer would turn three unknown switches into 1 and so switch on what
    // the member had switched off.
    if (!held) throw new Error('The settings of this phone are unknown');
    // `false` gives 0 and `true` gives 1. `undefined`, as for a new device, gives 1 too.
    const switchOf = (isOn?: boolean) => ((isOn ?? true) ? 1 : 0);
    const params = {
      ...device,
      notification: switchOf(held.general_notification_enabled),
      notificationFlmRequest: switchOf(held.flm_request_notification_enabled),
      notificationFlmAnswer: switchOf(held.flm_answer_notification_enabled),
    } as const;
    this.store.dispatch(ProfileSettingsActions.setNotificationSettings({ params }));
  }

  /** What the phone's settings forbid need not be sent. */
  private async followRefusal({ uuid }: DeviceInfo): Promise<void> {
    const held = this.settings()?.notification_settings;
    // The phone is asked last, when the general setting is known to be on. An answer other than
    // 'denied' may still change, so the settings stay as they are.
    if (!held?.general_notification_enabled || (await this.pushProvider.permission()) !== 'denied') return;
    // The two other switches are sent along as held, so that the refusal changes the general one
    // alone.
    const params = {
      device_uuid: uuid,
      application: environment.application,
      notification: 0,
      notificationFlmRequest: !!held.flm_request_notification_enabled,
      notificationFlmAnswer: !!held.flm_answer_notification_enabled,
    } as const;
    this.store.dispatch(ProfileSettingsActions.setNotificationSettings({ params }));
  }

  private isLoggedIn({ member }: User): boolean {
    // Compares ids and not objects, so a renewed session of the same member still counts. After a
    // logout there is no session and the result is `false`.
    return this.session()?.member.member_id === member.member_id;
  }

  private fail(error: unknown): void {
    this.store.dispatch(TutorialActions.tutorialActionFailure({ error }));
  }
}
