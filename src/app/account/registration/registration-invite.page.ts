/*
 * Registers someone who comes with an invitation link, whose parameters fill the form's hidden
 * values. For a visitor, the constructor asks three things of the API: whether the invitation
 * still holds, which address it went to and whether the promo code is good. An ended invitation
 * leads away to the root page. Someone already logged in skips these checks and is led on when the
 * page is entered. On sending, `credentials` completes the form's value and puts the promo and
 * share codes into local storage for the login, while `registering` handles the outcome.
 */
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, ValidatorFn, Validators } from '@angular/forms';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { IonRouterLinkWithHref } from '@ionic/angular/ion-router-link';
import { Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ErrorDisplayComponent } from '@app/core/forms/error-display.component';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { PhoneFieldComponent } from '@app/core/forms/phone-field.component';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { TogglePasswordInputComponent } from '@app/core/forms/toggle-password-input.component';
import { isRefusal } from '@app/core/http/failed-response';
import { whileShown } from '@app/core/pages/while-shown';
import { removeLocal, writeLocal } from '@app/core/phone/local-storage';
import { AlertHelper } from '@app/core/services/alert.helper';
import { RootPageService } from '@app/core/services/root-page.service';
import { ConstantsService } from '@app/core/settings/constants.service';
import { selectIsLoggedIn } from '@app/core/store/auth/auth.selectors';
import { RegistrationForm } from '@app/core/store/auth/registration-page.actions';
import { OutcomeService } from '@app/core/store/outcome.service';
import { selectAirlines } from '@app/core/store/shared/shared.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { airlineOfEmail } from './airline-of-email';
import { InvitationService, InvitationState } from './invitation.service';
import { PromoCodeService } from './promo-code.service';
import { registering } from './registering';
import { SupportLineComponent } from './support-line.component';

/**
 * The type asks for an entry for each state but 'open', so a new state does not compile until it
 * has its texts. `_` only marks the keys for extraction; `end` translates them.
 */
const ended: Record<Exclude<InvitationState, 'open'>, { header: string; message: string }> = {
  expired: {
    header: _('invite_friends.invite_expired_title'),
    message: _('invite_friends.invite_expired_body'),
  },
  disabled: {
    header: _('invite_friends.invite_disabled_title'),
    message: _('invite_friends.invite_disabled_body'),
  },
};

/** Names the mistake, where others only say that the field is invalid. */
const isRepeated: ValidatorFn = (control) =>
  CustomValidators.checkPasswordConfirmed(control) && {
    errorMessageKey: _('change_password.new_password_confirm'),
  };

/** Friends and family of airline staff accept an invitation; its link brings the route's parameters. */
@Component({
  selector: 'orvo-registration-invite',
  imports: [
    PAGE_PARTS,
    ErrorDisplayComponent,
    IonRouterLinkWithHref,
    PhoneFieldComponent,
    ReactiveFormsModule,
    RouterLink,
    SupportLineComponent,
    TextFieldComponent,
    TogglePasswordInputComponent,
    TranslatePipe,
  ],
  templateUrl: './registration-invite.page.html',
  styleUrl: './registration-invite.page.scss',
  host: { class: 'form-page' },
})
export class RegistrationInviteComponent {
  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly promoCodeService = inject(PromoCodeService);
  private readonly router = inject(Router);
  private readonly rootPage = inject(RootPageService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly invitation = inject(InvitationService);
  private readonly constants = inject(ConstantsService);
  /**
   * Called in an initialiser because `registering` injects. It also ties the reset of the
   * registration state to the destruction of this page.
   */
  private readonly register = registering();

  private readonly isLoggedIn = this.store.selectSignal(selectIsLoggedIn);
  private readonly airlines = this.store.selectSignal(selectAirlines);
  /** Members are led on instead: see `ionViewWillEnter`. */
  protected readonly isVisitor = !this.isLoggedIn();

  private readonly link: Partial<Record<string, string>> = inject(ActivatedRoute).snapshot.params;
  /**
   * Underscores stand for spaces in the link: 'a_b' is shown as 'a b'.
   */
  protected readonly referrerName = this.link['employee_name']?.replaceAll('_', ' ');
  /**
   * Tells whether the link brought a code, and stays so even if the field is emptied later.
   * `credentials` relies on that difference.
   */
  protected readonly hasPromoCode = !!this.link['promo_code'];

  /** Its value is what the API gets. */
  protected readonly registrationForm = inject(NonNullableFormBuilder).group({
    airline_code: this.constants.INVITED_MEMBERS_AIRLINE_CODE,
    organization_id: this.constants.INVITED_MEMBERS_ORGANIZATION_ID,
    employee_number: ['', [Validators.required, CustomValidators.email]],
    email: '',
    password: ['', [Validators.required, CustomValidators.password]],
    repeat_password: ['', [Validators.required, isRepeated]],
    invite_code: this.link['invite_code'] ?? '',
    invite_code_type: this.link['c'] ?? '',
    invite_code_source: this.link['s'] ?? '',
    unique_code: this.link['u_code'] ?? '',
    accept_terms_of_service: true,
    homePhone: '||',
    traveler_code: this.link['traveler_code'] ?? '',
    countryCode: '1',
    email_opt_out: false,
    share_code: this.link['share_code'] ?? '',
    utm_source: this.link['utm_source'] ?? '',
    utm_medium: this.link['utm_medium'] ?? '',
    utm_campaign: this.link['utm_campaign'] ?? '',
    device_id: '',
    promo_code: this.link['promo_code'] ?? '',
  });

  /**
   * True at first only for the two media listed; any other, or none, goes straight to the form.
   * `clickAcceptInvitation` turns it off.
   */
  protected readonly showLandingInvitePage = signal(
    ['share-link', 'facebook-share-link'].includes(this.link['utm_medium'] ?? ''),
  );
  protected readonly isPromoCodeValid = signal(true);
  /** From the first try on. */
  protected readonly shouldDisplayError = signal(false);

  constructor() {
    // Members are led away on entry, so no requests are made for them.
    if (!this.isVisitor) return;

    const { employee_number, invite_code, password, repeat_password, unique_code } =
      this.registrationForm.controls;
    // The check runs beside the form: an open invitation changes nothing, and the others end the
    // visit whenever the answer comes.
    whileShown(this.invitation.stateOf(invite_code.value, unique_code.value)).subscribe((state) => {
      if (state !== 'open') void this.end(ended[state]);
    });
    if (unique_code.value) {
      this.invitation
        .inviteeOf(unique_code.value)
        .pipe(takeUntilDestroyed())
        .subscribe((email) => {
          // The answer may come after the visitor has begun to type, and what was typed must not
          // be overwritten.
          if (email && !employee_number.value) employee_number.setValue(email);
        });
    }
    void this.validatePromocode();
    // Angular validates the changed control and its parents, not its siblings. Without this, a
    // repeated password that matched would stay valid after the first one was changed, and one
    // that did not match would stay invalid after the first was corrected.
    password.valueChanges.subscribe(() => repeat_password.updateValueAndValidity());
  }

  async ionViewWillEnter(): Promise<void> {
    // Asks the signal again and does not use `isVisitor`, which is fixed at creation: someone may
    // have logged in since then and come back to this page.
    if (!this.isLoggedIn()) return;
    if (this.hasPromoCode) {
      // `replaceUrl` takes the invitation out of the history, so that going back does not land
      // here and lead on again.
      await this.router.navigate(['/profile/credits', { cc: this.link['promo_code'] }], { replaceUrl: true });
      return;
    }
    await this.alertHelper.showAlertOk(
      this.translate.instant('create_invited_account_logged_in'),
      this.translate.instant('error'),
    );
    this.rootPage.open('/tabs/home');
  }

  protected clickAcceptInvitation(): void {
    this.showLandingInvitePage.set(false);
  }

  /** A code that is refused stops nobody: the first login tries it all the same. */
  protected async validatePromocode(): Promise<void> {
    const { invite_code, promo_code } = this.registrationForm.controls;
    const code = promo_code.value;
    // Clears the mark of an earlier code first, so that an emptied field or a new code does not
    // keep it while the check runs.
    this.isPromoCodeValid.set(true);
    if (!code) return;

    const end = await this.outcomes.ofCall(() => this.promoCodeService.validatePromotionCode({ code }));
    // Drops an answer that is out of date: if 'AB' was sent and the field now holds 'ABC', the
    // result says nothing about the new code.
    if (!end || code !== promo_code.value) return;
    // Only a refusal by the API marks the code as invalid; a lost connection does not. The invite
    // code that comes with a promo code is used only if there is none yet, so the one from the
    // link keeps its place.
    if (end.failure) this.isPromoCodeValid.set(!isRefusal(end.failure));
    else if (!invite_code.value) invite_code.setValue(end.answer?.invite_code ?? '');
  }

  protected createAccount(): void {
    // Set before sending, so the mistakes show even if the form is not valid and nothing goes out.
    this.shouldDisplayError.set(true);
    // Handed over as a function, because `credentials` writes to local storage: it runs when the
    // registration is sent, not at each click.
    void this.register(this.registrationForm, () => this.credentials());
  }

  /** The login that follows uses the codes which are put aside here. */
  private credentials(): RegistrationForm {
    const form = this.registrationForm.getRawValue();
    // Visitors type their address into `employee_number`. It is sent under that name and as
    // `email` too.
    const { employee_number: email, promo_code, share_code } = form;
    // An emptied field removes the stored code only if this link had brought one. Otherwise a code
    // that was put aside on another occasion stays.
    if (promo_code) writeLocal('promo_code', promo_code);
    else if (this.hasPromoCode) removeLocal('promo_code');
    if (share_code) writeLocal('share_code', share_code);

    // The form starts with the airline and organisation for invited members. If the address
    // belongs to the staff of exactly one airline, its code and id replace both, which works
    // because they are spread after `form`. No match spreads nothing.
    const airline = airlineOfEmail(email, this.airlines());
    return {
      ...form,
      email,
      ...(airline && { airline_code: airline.code, organization_id: airline.id }),
      ...(share_code && { redirect: `share-itinerary/${share_code}` }),
    };
  }

  /**
   * Waits until the alert is presented, not until it is closed, so the root page opens beneath it.
   */
  private async end({ header, message }: { header: string; message: string }): Promise<void> {
    await this.alertHelper.present({
      header: this.translate.instant(header),
      message: this.translate.instant(message),
      buttons: [this.translate.instant('okay')],
    });
    this.rootPage.open('/');
  }
}
