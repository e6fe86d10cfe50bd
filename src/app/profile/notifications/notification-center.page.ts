/*
 * Shows switches for a member's interests and saves a tap at once. A switch stands where the
 * member last put it, as kept in `wishes`, or else where the store has it. A tap records a wish
 * and adds a save to the chain in `lastChange`. When its turn comes, the save sends the wish if it
 * still holds, removes it and tells how it went. A push change takes two requests, first the
 * settings of this phone and then the interest.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { MemberInterest } from '@app/account/member/profile.model';
import { MemberInterestsActions } from '@app/account/member/store/profile.actions';
import { selectMemberInterests } from '@app/account/member/store/profile.selectors';
import { reasonOf } from '@app/core/http/failed-response';
import { loadingWhile } from '@app/core/pages/loading-while';
import { isPageShown } from '@app/core/pages/while-shown';
import { DeviceInfoService } from '@app/core/phone/device-info.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { environment } from '@app/core/settings/environment';
import { AuthApiActions, ProfileSettingsActions } from '@app/core/store/auth/auth.actions';
import { selectMember, selectUserSettings } from '@app/core/store/auth/auth.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
import { endedSessions } from '@app/core/store/persistence/logout-reset';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Two interests stand for what this phone gets at all: its own settings decide them. */
const ofThisPhone = {
  general_notification: 'general_notification_enabled',
  flex: 'flm_answer_notification_enabled',
} as const;

/**
 * Narrows a plain id to one of the two keys, so that it can look up the name of its setting.
 */
const isOfThisPhone = (id: string): id is keyof typeof ofThisPhone => id in ofThisPhone;

/** What the member hears of, by push and by mail. Each switch is saved at once. */
@Component({
  selector: 'notification-center-preferences',
  imports: [IonToggle, PAGE_PARTS, TranslatePipe],
  templateUrl: './notification-center.page.html',
  styleUrl: './notification-center.page.scss',
  host: { class: 'reading-page' },
})
export class NotificationCenterPreferencesComponent {
  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly deviceInfo = inject(DeviceInfoService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly translate = inject(TranslateService);
  private readonly member = this.store.selectSignal(selectMember);

  private readonly interests = this.store.selectSignal(selectMemberInterests);
  private readonly settings = this.store.selectSignal(selectUserSettings);
  /** Where switches stand that the API doesn't have yet. */
  private readonly wishes = signal<Record<string, boolean>>({});
  /**
   * The end of the queue of saves. It starts resolved, so that the first change needn't wait.
   */
  private lastChange = Promise.resolve();

  protected readonly isPending = signal(false);
  /**
   * Stays empty until both sources are there, since the phone's switches would otherwise show a
   * default. An interest with another method appears in neither section.
   */
  protected readonly sections = computed(() => {
    const interests = this.settings()?.notification_settings && this.interests();
    return !interests?.length
      ? []
      : [
          { heading: 'Push Notification', interests: interests.filter(({ method }) => method === 'PUSH') },
          { heading: 'Email Notification', interests: interests.filter(({ method }) => method === 'EMAIL') },
        ];
  });

  constructor() {
    const isShown = isPageShown();
    // Once there are sections, a reload runs without the loading sign, as after a failed save.
    loadingWhile(() => isShown() && this.isPending() && !this.sections().length);
    void this.analyticsService.logPageView({ title: 'Profile Notification Center' });
    void this.load();
  }

  protected async load(): Promise<void> {
    this.isPending.set(true);
    const { getMemberInterests, getMemberInterestsSuccess, getMemberInterestsFailure } =
      MemberInterestsActions;
    // The interests are asked for first: the second entry awaits the device before its action can
    // be dispatched. After that both run side by side.
    await Promise.all([
      this.outcomes.of(
        getMemberInterests({ email: this.member()?.email ?? '' }),
        getMemberInterestsSuccess,
        getMemberInterestsFailure,
      ),
      this.outcomes.of(
        ProfileSettingsActions.getNotificationSettings({ params: await this.device() }),
        AuthApiActions.getNotificationSettingsSuccess,
      ),
    ]);
    this.isPending.set(false);
  }

  protected isOn({ id, subscribed }: MemberInterest): boolean {
    // For the two phone interests `subscribed` is ignored, and a missing setting counts as on. If
    // `flex` is subscribed but its setting is false, the switch is off.
    const held = isOfThisPhone(id)
      ? (this.settings()?.notification_settings?.[ofThisPhone[id]] ?? true)
      : subscribed;
    // It takes `??` here, because a wish of false must win over a held true.
    return this.wishes()[id] ?? held;
  }

  /** One change after the other: the API ends where the switch does. What waits ends with the session. */
  protected setMemberPreference(interest: MemberInterest, subscribed: boolean): void {
    // Recorded before the save gets its turn, so the switch stays where it was put while earlier
    // changes are still running.
    this.wishes.update((wishes) => ({ ...wishes, [interest.id]: subscribed }));
    // Read at the tap and again when the turn comes. If the two differ, a session has ended in
    // between and the change is dropped.
    const session = endedSessions();
    this.lastChange = this.lastChange.then(async () => {
      if (session === endedSessions()) await this.save(interest, subscribed);
    });
  }

  private async save({ id, method }: MemberInterest, subscribed: boolean): Promise<void> {
    // It was switched on, and has gone out or been given up since.
    if (this.wishes()[id] !== subscribed) return;
    const end = await this.send(method, id, subscribed);
    // Another tap during the request leaves a newer wish, which must stay for the save waiting
    // behind this one.
    if (this.wishes()[id] === subscribed) {
      const others = Object.entries(this.wishes()).filter(([other]) => other !== id);
      // Without the wish, `isOn` falls back to what the store holds: the new state after a
      // success, the old one after a refusal.
      this.wishes.set(Object.fromEntries(others));
    }
    if (!end) return;
    if ('error' in end) {
      // The API may have taken it all the same.
      void this.load();
      await this.alertHelper.tellFailure(reasonOf(end.error));
    } else
      await this.alertHelper.presentToast(this.translate.instant('profile.settings_saved'), '', '', 1000);
  }

  /** How that has ended. Nothing once the session is over. */
  private async send(method: MemberInterest['method'], id: string, subscribed: boolean) {
    if (method === 'PUSH') {
      const end = await this.savePhone();
      // The interest follows only when the phone's settings were taken. A failure, or no end at
      // all, is handed on as it is.
      if (end?.type !== AuthApiActions.setNotificationSettingsSuccess.type) return end;
    }
    return this.saveInterest(id, subscribed);
  }

  private async savePhone() {
    // Read through `isOn`, so that the wish being saved counts too. With general on in the
    // settings and a wish for `flex`, both are true. The `subscribed` given here is only a filler,
    // as phone interests don't use it.
    const [general, flex] = (['general_notification', 'flex'] as const).map((id) =>
      this.isOn({ id, name: '', method: 'PUSH', subscribed: true }),
    );
    const params = {
      ...(await this.device()),
      notification: general,
      notificationFlmRequest: flex,
      notificationFlmAnswer: flex,
    };
    // Logged before the outcome is known, so a refused change is logged too.
    void this.analyticsService.logEvent('notification_change', {
      method: 'PUSH',
      generalNotification: general,
      flex,
    });
    return this.outcomes.of(
      ProfileSettingsActions.setNotificationSettings({ params }),
      AuthApiActions.setNotificationSettingsSuccess,
      AuthApiActions.updateFailure,
    );
  }

  private saveInterest(id: string, subscribed: boolean) {
    const { setMemberStatus, setMemberStatusSuccess, setMemberStatusFailure } = MemberInterestsActions;
    // The id goes out as `name`.
    return this.outcomes.of(
      setMemberStatus({ interests: { name: id, subscribed } }),
      setMemberStatusSuccess,
      setMemberStatusFailure,
    );
  }

  /**
   * Loading and saving the settings share this pair, so both concern the same phone and
   * application.
   */
  private async device() {
    return { device_uuid: (await this.deviceInfo.read()).uuid, application: environment.application };
  }
}
