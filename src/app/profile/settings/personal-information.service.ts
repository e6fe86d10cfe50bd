import { computed, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { isEmailTaken, refusalOf } from '@app/account/email/email-taken';
import { TakenEmail } from '@app/account/email/taken-email.service';
import { VerifiedEmail } from '@app/account/email/verified-email';
import { LatestUser } from '@app/account/member/latest-user.service';
import { ProfileHelper } from '@app/account/member/profile.helper';
import { ProfileFieldConfig } from '@app/account/member/profile.model';
import { ProfileConfigActions, ProfileUserActions } from '@app/account/member/store/profile.actions';
import { selectProfileConfig } from '@app/account/member/store/profile.selectors';
import { MfaDialogue } from '@app/account/mfa/mfa-dialogue.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { reasonOf } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { closeOverlays, modalClearances } from '@app/core/services/close-overlays';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';
import { Account, User } from '@app/core/store/auth/session.model';
import { answerOf, OutcomeService } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { sessionEnds } from '@app/core/store/persistence/logout-reset';
import { selectAirlines } from '@app/core/store/shared/shared.selectors';
import { PersonalDetailsValue } from '@app/travelers/personal-details/personal-details.model';
import { requestOf } from './profile-fields';

const { updateUser, updateUserSucess, updateUserFailure } = ProfileUserActions;
const { getProfileConfig, getProfileConfigSuccess, getProfileConfigFailure } = ProfileConfigActions;

export const loadPersonalDetails = () =>
  import('@app/travelers/personal-details/personal-details-modal.component').then(
    (m) => m.PersonalDetailsModalComponent,
  );

export const loadPassport = () => import('../passport/passport.component').then((m) => m.PassportComponent);

/** Fields of the profile, under the names of the API. */
type Changes = Partial<PersonalDetailsValue>;

/** Changes the member's profile. What was typed stays until the API has it. */
@Injectable({ providedIn: 'root' })
export class PersonalInformation {
  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly dialogues = inject(DialogueService);
  private readonly mfaDialogue = inject(MfaDialogue);
  private readonly takenEmail = inject(TakenEmail);
  private readonly verifiedEmail = inject(VerifiedEmail);
  private readonly profileHelper = inject(ProfileHelper);
  private readonly loadingHelper = inject(LoadingHelper);
  private readonly latestUser = inject(LatestUser);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly user = this.store.selectSignal(selectCurrentSession);
  private readonly airlines = this.store.selectSignal(selectAirlines);

  /** How the API wants each field handled: what the last run has heard, until it answers anew. */
  readonly config = this.store.selectSignal(selectProfileConfig);
  private readonly configRequest = new OwnRequest(answerOf(getProfileConfigSuccess, getProfileConfigFailure));
  readonly isLoading = computed(() => !this.config() && this.configRequest.pending());

  private isSaving = false;
  /** Typed together with an address that another account holds. All of it goes out once that is free. */
  private waiting?: Changes;
  /** The form has given way to the page that sets the address free. */
  private isInterrupted = false;

  constructor() {
    sessionEnds().subscribe(() => {
      this.waiting = undefined;
      this.isInterrupted = false;
    });
  }

  loadConfig(): void {
    // A form may already wait for the answer.
    if (!this.configRequest.pending()) this.configRequest.send(getProfileConfig());
  }

  /** Opens the form with the member's details, or with what has been typed in their place. Tells whether it was saved. */
  async edit(typed: Changes = {}): Promise<boolean> {
    const config = await this.knownConfig();
    const user = config && (await this.currentUser());
    if (!user) return false;
    const isInvitedTraveler = !!user.tools?.includes('ticketing_invited');
    const fields = { ...config };
    if (isInvitedTraveler) delete fields['knownTravelerNumber'];
    // Only the employment of partner staff shows, and with it this date.
    if (!user.is_partner) delete fields['hireDate'];
    const account = { ...user.account, ...typed } as Account;

    const saved = await this.dialogues.open(loadPersonalDetails(), {
      heading: _('profile.personal_information'),
      inputs: {
        people: [requestOf(account, fields)],
        user: { ...user, account },
        submitText: _('update'),
        isInvitedTraveler,
        isFraudUser: !!account.restricted,
        blockedDomains: this.profileHelper.getBlockedDomains(this.airlines(), user.member.airline_code),
        strictPhoneValidation: true,
        save: (changes) => this.saveDetails({ ...typed, ...changes }),
      },
    });
    return !!saved;
  }

  async editPassport(): Promise<void> {
    const configs = await this.knownConfig();
    const user = configs && (await this.currentUser());
    if (!user) return;
    await this.dialogues.open(loadPassport(), {
      heading: _('passport_edit'),
      inputs: {
        configs,
        passportValues: user.account,
        save: (changes) => this.once(changes, async () => this.tell(await this.send(changes))),
      },
    });
  }

  /** Each time that the settings show: the form may have been left for an address that is taken, or is free by now. */
  async resume(): Promise<void> {
    const { waiting, isInterrupted } = this;
    const personalEmail = this.verifiedEmail.take();
    this.isInterrupted = false;
    const clearances = modalClearances();
    if (personalEmail) {
      const isAwaited = waiting?.personalEmail?.toLowerCase() === personalEmail.toLowerCase();
      const changes = isAwaited ? waiting : { personalEmail };
      if (await this.saveDetails(changes)) return;
      if (modalClearances() === clearances) await this.edit(changes);
    } else if (isInterrupted) {
      // It says that a mail is on its way.
      await document.querySelector('ion-alert')?.onDidDismiss();
      if (modalClearances() === clearances) await this.edit(waiting);
    }
  }

  /** Tells whether the API has the changes. If not, the member has read why. */
  private saveDetails(details: Changes): Promise<boolean> {
    return this.once(details, async () => {
      if (!(await this.mfaDialogue.allowsChange())) return false;
      const isPartner = this.user()?.is_partner;
      const end = await this.send(isPartner ? this.profileHelper.removeAccentsOnObject(details) : details);
      if (details.personalEmail && end?.type === updateUserFailure.type && isEmailTaken(end.error)) {
        this.waiting = details;
        this.isInterrupted = true;
        closeOverlays();
        await this.takenEmail.offer(details.personalEmail, '/profile/settings');
        return false;
      }
      const isSaved = await this.tell(end);
      if (isSaved) this.waiting = undefined;
      return isSaved;
    });
  }

  /** Two quick taps save once, and nothing has to be saved where nothing was changed. */
  private async once(changes: object, save: () => Promise<boolean>): Promise<boolean> {
    if (!Object.keys(changes).length) return true;
    if (this.isSaving) return false;
    this.isSaving = true;
    return save().finally(() => (this.isSaving = false));
  }

  /** Nobody, once the member has gone on. */
  private async currentUser(): Promise<User | null> {
    const clearances = modalClearances();
    const user = await this.latestUser.load();
    return modalClearances() === clearances ? user : null;
  }

  private async send(changes: object) {
    void this.loadingHelper.present();
    const request = updateUser({ params: { ...changes } });
    const end = await this.outcomes.of(request, updateUserSucess, updateUserFailure);
    await this.loadingHelper.dismiss();
    return end;
  }

  private async tell(end: Awaited<ReturnType<typeof this.send>>): Promise<boolean> {
    if (end?.type === updateUserSucess.type) {
      void this.alertHelper.presentToast(this.translate.instant('successesfully_updated'));
      return true;
    }
    if (end) {
      const alert = await this.alertHelper.tellFailure(refusalOf(this.translate, end.error));
      await alert.onDidDismiss();
    }
    return false;
  }

  private async knownConfig(): Promise<ProfileFieldConfig | null> {
    if (!this.config()) {
      this.loadConfig();
      void this.loadingHelper.present();
      await this.configRequest.ended;
      await this.loadingHelper.dismiss();
      const failure = this.configRequest.failure();
      if (failure) await this.alertHelper.tellFailure(reasonOf(failure.error));
    }
    return this.config();
  }
}
