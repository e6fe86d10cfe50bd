/*
 * Shows the member's login settings and runs the changes to them: enrolling in two steps, changing
 * the password, connecting or disconnecting social accounts and deleting the account. Which
 * security and social rows there are is settled once at creation, while their state follows the
 * session and the feature flags in the store. Changes to social accounts go through
 * `switchAccount`, which lets one run at a time and picks the step from the current flags.
 * Failures of those steps are told in an alert.
 */
import { Component, computed, inject } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  chevronForwardOutline,
  lockClosedOutline,
  logoApple,
  logoFacebook,
  logoGoogle,
  shieldCheckmarkOutline,
  shieldOutline,
  trashOutline,
} from 'ionicons/icons';
import { ProfileUserActions } from '@app/account/member/store/profile.actions';
import { BackgroundService } from '@app/core/background/background.service';
import { MfaDialogue } from '@app/account/mfa/mfa-dialogue.service';
import { MfaHelper } from '@app/account/mfa/mfa.helper';
import { ThirdPartyHelper } from '@app/account/session/social/third-party.helper';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { submission } from '@app/core/forms/submission';
import { ApiError, reasonOf } from '@app/core/http/failed-response';
import { PlatformService } from '@app/core/phone/platform.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { ThirdPartyActions } from '@app/core/store/auth/auth.actions';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';
import { AuthenticationService } from '@app/core/store/auth/authentication.service';
import { linkedFlagOf, SocialPlatform } from '@app/core/store/auth/social-platform.model';
import { OutcomeService } from '@app/core/store/outcome.service';
import { MfaAction } from '@app/core/store/shared/mfa/mfa.model';
import { FeatureFlagsActions } from '@app/core/store/shared/shared.actions';
import { selectAppConfig, selectLastFeatureFlags } from '@app/core/store/shared/shared.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/**
 * Both loaders serve twice: for fetching ahead in the constructor and for opening the dialogue. A
 * module that was imported once is not fetched again, so the later call reuses it.
 */
const loadPasswordForm = () =>
  import('@app/account/passwords/change-password.component').then((m) => m.ChangePasswordComponent);
const loadDeletion = () => import('./delete-account.component').then((m) => m.DeleteAccountComponent);

/** How the member logs in, and the way out for good. */
@Component({
  selector: 'login-and-security',
  imports: [DialogueHeaderComponent, IonItem, IonLabel, IonList, PAGE_PARTS, TranslatePipe],
  templateUrl: './login-and-security.component.html',
  styleUrl: './login-and-security.component.scss',
})
export class LoginAndSecurityComponent {
  private readonly store = inject(Store);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly outcomes = inject(OutcomeService);
  private readonly dialogues = inject(DialogueService);
  private readonly mfaDialogue = inject(MfaDialogue);
  private readonly mfaHelper = inject(MfaHelper);
  private readonly thirdPartyHelper = inject(ThirdPartyHelper);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly submit = submission();
  private readonly user = this.store.selectSignal(selectCurrentSession);
  private readonly features = this.store.selectSignal(selectLastFeatureFlags);

  /**
   * Covers the whole of `switchAccount`, including the questions put to the member before anything
   * is submitted.
   */
  private isSwitching = false;

  /** With a result the member wants to change where codes go to. */
  readonly dismiss = dismissal<'goToEditProfile'>();

  // Both as the dialogue opens: what comes later moves no row under a finger.
  protected readonly hasTwoSteps = this.mfaHelper.isActive(
    this.user(),
    this.features() ?? [this.mfaHelper.MFA_FEATURE],
  );
  /**
   * Field initialisers run from top to bottom, so `store` has to stay declared above this line,
   * just as the helper and signals used by `hasTwoSteps` do.
   */
  protected readonly socials = this.offeredSocials();

  /**
   * Unlike the two fields above, this follows the session, so the answer to the `getUser` request
   * in the constructor can still change it.
   */
  protected readonly isEnrolled = computed(() => this.mfaHelper.isEnabled(this.user()));
  /**
   * Partner staff and those travelling on another's benefits, recognised by a selected traveler
   * with an airline code, get no deletion row.
   */
  protected readonly canDelete = computed(() => {
    const { is_partner, invitedTravelerInfo } = this.user() ?? {};
    return !is_partner && !invitedTravelerInfo?.invitedTravelerSelected?.airlineCode;
  });

  constructor() {
    addIcons({
      chevronForwardOutline,
      lockClosedOutline,
      logoApple,
      logoFacebook,
      logoGoogle,
      shieldCheckmarkOutline,
      shieldOutline,
      trashOutline,
    });
    void inject(AnalyticsService).logPageView({ title: 'Profile Login And Security' });
    void inject(FacebookAnalyticsService).logScreenViewedEvent('Login & Security');
    inject(BackgroundService).fetchAhead(loadPasswordForm, loadDeletion);
    // The member may have enrolled on another device.
    this.store.dispatch(ProfileUserActions.getUser());
  }

  /** Nothing while the member's features are unknown. */
  protected isConnected(platform: SocialPlatform): boolean | undefined {
    // With only 'google_linked' in the list, Google gives true and Facebook false. `switchAccount`
    // relies on undefined being distinct from false.
    return this.features()?.includes(linkedFlagOf(platform));
  }

  protected async setupMFA(): Promise<void> {
    const user = this.user();
    // Without a session, or once enrolled, a tap does nothing.
    if (!user || this.isEnrolled()) return;
    if (await this.mfaDialogue.open({ user, action: MfaAction.MFA_ENROLLMENT })) await this.tellSaved();
  }

  protected async changePassword(): Promise<void> {
    const user = this.user();
    if (!user) return;
    const isLoggedOut = await this.dialogues.open(loadPasswordForm(), {
      heading: _('change_password.title'),
      inputs: { user, requestMFA: this.mfaDialogue.isNeeded() },
    });
    // Closing the dialogue without a truthy result shows no toast.
    if (isLoggedOut) await this.tellSaved();
  }

  /** Two quick taps connect or disconnect it once. */
  protected async switchAccount(platform: SocialPlatform): Promise<void> {
    if (this.isSwitching) return;
    // Set before the first `await`; any later and a second tap could pass the check above.
    this.isSwitching = true;
    try {
      const isConnected = this.isConnected(platform);
      // Unknown flags are only loaded here. Nothing is connected or disconnected on a guess, so
      // the member taps again once the row shows its state.
      if (isConnected === undefined) await this.loadFeatures();
      else if (isConnected) await this.disconnectAccount(platform);
      else await this.connectAccount(platform);
    } finally {
      // Released even if a step throws, or every later tap would be ignored.
      this.isSwitching = false;
    }
  }

  private async loadFeatures(): Promise<void> {
    const end = await this.submit(() =>
      this.outcomes.of(
        FeatureFlagsActions.loadFeatureFlags(),
        FeatureFlagsActions.loadFeatureFlagsSuccess,
        FeatureFlagsActions.loadFeatureFlagsFailure,
      ),
    );
    // Undefined means that nothing was sent, and a success action has no `error`, so neither
    // raises an alert.
    if (end && 'error' in end) await this.alertHelper.tellFailure(reasonOf(end.error.error));
  }

  private async connectAccount(platform: SocialPlatform): Promise<void> {
    if (!(await this.mfaDialogue.allowsChange())) return;
    const authToken = await this.thirdPartyHelper.getAuthToken(platform);
    // Read after the two waits above, since the session may have ended or changed while the member
    // was answering. A missing token also ends here, without a message.
    const userInfo = this.user();
    if (!authToken || !userInfo) return;
    // `showModalError` is false because this method tells the failure itself, below.
    const end = await this.submit(() =>
      this.outcomes.of(
        ThirdPartyActions.connectThirdParty({ authToken, platform, showModalError: false, userInfo }),
        ThirdPartyActions.connectThirdPartySuccess,
        ThirdPartyActions.connectThirdPartyFailure,
      ),
    );
    if (end && 'error' in end) await this.alertHelper.tellFailure(reasonOf(end.error as ApiError));
  }

  private async disconnectAccount(platform: SocialPlatform): Promise<void> {
    // The message key is put together at run time, such as
    // 'login_page.third_parties.confirm_remove.google', so it cannot be marked with `_` and each
    // platform needs a text of its own.
    const isSure = await this.alertHelper.isSure({
      header: _('are_you_sure'),
      message: `login_page.third_parties.confirm_remove.${platform.toLowerCase()}`,
      no: _('cancel'),
      yes: 'OK',
    });
    // The `||` stops at a no, so only a member who confirmed goes through the check of
    // `allowsChange`.
    if (!isSure || !(await this.mfaDialogue.allowsChange())) return;
    const end = await this.submit(() =>
      this.outcomes.ofCall(() =>
        this.authenticationService.disconnectThirdPartyAccount(platform.toLowerCase()),
      ),
    );
    // After success the linked flag is taken out of the store, which makes `isConnected` false
    // without loading the features again. An undefined result leaves the flag alone.
    if (end?.failure) await this.alertHelper.tellFailure(reasonOf(end.failure.error));
    else if (end)
      this.store.dispatch(FeatureFlagsActions.removeFeatureFlags({ feature: linkedFlagOf(platform) }));
  }

  protected async deleteAccount(): Promise<void> {
    // The result of the deletion dialogue is not looked at: this one closes after it in either
    // case.
    await this.dialogues.open(loadDeletion(), { heading: _('delete_account.link'), id: 'DeleteAccountPage' });
    await this.dismiss();
  }

  /**
   * May be called only while the component is being constructed, because `inject` needs that
   * context.
   */
  private offeredSocials(): SocialPlatform[] {
    const config = this.store.selectSignal(selectAppConfig)();
    const isIos = inject(PlatformService).name === 'ios';
    // A platform needs its setting to be exactly '1', for example `login_google_enabled`, and
    // Apple needs iOS besides. Without a configuration the list is empty.
    return Object.values(SocialPlatform).filter(
      (platform) =>
        config?.[`login_${platform.toLowerCase()}_enabled`] === '1' &&
        (platform !== SocialPlatform.APPLE || isIos),
    );
  }

  private async tellSaved(): Promise<void> {
    await this.alertHelper.presentToast(this.translate.instant('profile.settings_saved'));
  }
}
