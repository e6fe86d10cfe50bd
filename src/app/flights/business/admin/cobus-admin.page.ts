/*
 * Leads from an employee number and a reason to the page of the authorization. On creation it asks
 * for the reasons and the company's settings, which fill in the form or make it needless.
 * Submitting runs two calls in turn: the first finds the employee, the second fetches the
 * authorization, which the router then hands to the search page. Administrators with both fields
 * disabled go the same way without a form, started by `begin` or, if they were away at that
 * moment, by `ionViewWillEnter`. After each wait the page checks that it is still shown, so that
 * nobody is moved or alerted elsewhere.
 */
import { Component, computed, ElementRef, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { SelectFieldComponent } from '@app/core/forms/select-field.component';
import { showMistakes } from '@app/core/forms/show-mistakes';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { loadingWhile } from '@app/core/pages/loading-while';
import { isPageShown } from '@app/core/pages/while-shown';
import { AlertHelper } from '@app/core/services/alert.helper';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { selectAccount } from '@app/core/store/auth/auth.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CobusAuthorizationPage, EmployeeQuery } from './cobus-admin.model';
import { CobusAdminService } from './cobus-admin.service';
import { SentToAuthorization } from './sent-to-authorization';

/**
 * A validator that is passed replaces `required` and is not added to it.
 */
const control = (value = '', validator = Validators.required) =>
  new FormControl(value, { nonNullable: true, validators: validator });

/** The account says for whom somebody administers. Here nobody can enter it. */
const ofAccount = (airlineCode: string) =>
  control(airlineCode, ({ value }) => (value ? null : { errorMessageKey: _('flights.account_incomplete') }));

/**
 * Asks which employee is to travel, and why. Administrators who send nobody but themselves are not asked: the
 * authorization takes the place of this page.
 */
@Component({
  selector: 'flight-cobus-admin',
  imports: [
    FieldErrorComponent,
    PAGE_PARTS,
    ReactiveFormsModule,
    SelectFieldComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './cobus-admin.page.html',
  styles: `
    .failed {
      padding-top: 0;
      border: 0;
    }

    // What has no field here.
    form > orvo-field-error:has([role='alert']) {
      margin-bottom: 12px;
    }
  `,
  host: { class: 'form-page' },
})
export class CobusAdminPageComponent {
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly outcomes = inject(OutcomeService);
  private readonly cobusAdminService = inject(CobusAdminService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly messageErrorHandler = inject(MessageErrorHandler);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly isShown = isPageShown();
  /**
   * Read once, so a later change of the account does not reach this page.
   */
  private readonly account = inject(Store).selectSignal(selectAccount)();
  /**
   * Empty as well when just the employee number is missing. So one test of this field tells
   * whether the account is complete, and both airline controls become invalid if it is not.
   */
  private readonly airlineCode = (this.account?.employeeNumber && this.account.airlineCode) || '';

  /**
   * The names of the controls are the parameters of the query, since the raw value is sent as it
   * is. Renaming one changes the request.
   */
  protected readonly form = new FormGroup({
    transportingAirlineCode: ofAccount(this.airlineCode),
    employeeAirlineCode: ofAccount(this.airlineCode),
    employeeNumber: control(),
    reasonForTravelCode: control(),
  });
  protected readonly reasons = new OwnRequest((employeeNumber: string) =>
    this.cobusAdminService.getCobusAdminReasonsForTravel({
      employeeAirlineCode: this.airlineCode,
      employeeNumber,
    }),
  );
  /**
   * Empty until the answer is there. `map` makes a new list, so sorting leaves the answer as it
   * came.
   */
  protected readonly choices = computed(() =>
    (this.reasons.answer()?.reasonsForTravel ?? [])
      .map(({ reasonCode, reasonName }) => ({ value: reasonCode, label: reasonName }))
      .sort((one, other) => one.label.localeCompare(other.label)),
  );
  /**
   * Both flags must be set. With only the reason disabled, somebody still has to type a number.
   * Without an answer this is false, so a failed request leads to the form and not past it.
   */
  private readonly isDisabledAdmin = computed(() => {
    const { disableReasonForTravel, disableEmployeeNumber } = this.reasons.answer()?.configs ?? {};
    return !!disableReasonForTravel && !!disableEmployeeNumber;
  });
  protected readonly isFormShown = computed(() => !this.reasons.pending() && !this.isDisabledAdmin());
  /**
   * Keeps a second submission out while the first one runs, and counts as loading.
   */
  private readonly isValidating = signal(false);

  constructor() {
    loadingWhile(() => this.isShown() && (this.reasons.pending() || this.isValidating()));
    inject(BackgroundService).fetchAhead(() => import('./cobus-admin-search.page'));
    void this.begin();
  }

  /** Whoever comes after the reasons, or left before the authorization came, would stand before nothing. */
  ionViewWillEnter(): void {
    // On the first entry the reasons are usually still on their way, so nothing happens here and
    // `begin` goes on by itself. Should both come, `isValidating` stops the second.
    if (this.isDisabledAdmin()) void this.validateEmployee();
  }

  protected async begin(): Promise<void> {
    // The form stays invalid without the code, so there is no use in asking for reasons.
    if (!this.airlineCode) return;
    const employeeNumber = this.account?.employeeNumber ?? '';
    this.reasons.send(employeeNumber);
    await this.reasons.ended;
    // Also for those who see the form: for them the default is just chosen beforehand and can be
    // changed if the field is there.
    const reasonForTravelCode = this.reasons.answer()?.configs?.defaultReason;
    if (reasonForTravelCode) this.form.patchValue({ reasonForTravelCode });
    if (!this.isDisabledAdmin()) return;
    // Must come before the validation, as the number is required and these administrators have no
    // field to enter it.
    this.form.patchValue({ employeeNumber });
    // Whoever has left in the meantime is served by `ionViewWillEnter` on coming back.
    if (this.isShown()) await this.validateEmployee();
  }

  protected async validateEmployee(): Promise<void> {
    if (this.isValidating()) return;
    if (this.form.invalid) {
      // Happens if the company disables both fields but names no default reason. With no form to
      // mark the mistake in, an alert has to tell it.
      if (this.isDisabledAdmin()) this.fail();
      else showMistakes(this.form, this.element);
      return;
    }
    // Stays set until the navigation has ended too, because `findEmployee` awaits it.
    this.isValidating.set(true);
    // The values are taken once, so typing during the wait cannot make the second call differ from
    // the first.
    await this.findEmployee(this.form.getRawValue());
    this.isValidating.set(false);
  }

  private async findEmployee(query: EmployeeQuery): Promise<void> {
    const found = await this.outcomes.ofCall(() =>
      this.cobusAdminService.getCobusAdminEmployeeValidation(query),
    );
    if (!found || !this.isShown()) return;
    // An answer without an employee becomes an empty object and ends below as not found.
    const { firstName, lastName, email = '', ...employee } = found.answer?.employee ?? {};
    // One of the three is enough. An employee with nothing but an address goes on, one with
    // nothing but a date of hire does not.
    if (!firstName && !lastName && !email) {
      const key = found.failure
        ? _('flights.booking.errors.try_again')
        : _('flights.booking.errors.UserNotFound');
      return this.fail(this.messageErrorHandler.handleTranslation(key, found.failure));
    }

    // The type goes out under another name: 'EM' is sent as `title=EM`. What is missing becomes an
    // empty text and not `undefined`.
    const { passengerType: title = '', dateOfHire = '', noValidatedEmployee } = employee;
    const end = await this.outcomes.ofCall(() =>
      noValidatedEmployee
        ? this.cobusAdminService.getCobusAuthorizationNoValidatedEmployeePage(query)
        : this.cobusAdminService.getCobusAuthorizationPage({ email, title, dateOfHire }),
    );
    // Checked again, because the page may have been left during the second call.
    if (!end || !this.isShown()) return;
    if (end.failure) this.fail(this.messageErrorHandler.reasonOf(end.failure));
    else await this.openAuthorization(end.answer);
  }

  /**
   * The page travels in `info`, which belongs to this one navigation and does not appear in the
   * address, while the flag does. For disabled administrators the entry in the history is
   * replaced, since going back to it would only send them forward again.
   */
  private openAuthorization(page: CobusAuthorizationPage): Promise<boolean> {
    const isDisabledAdmin = this.isDisabledAdmin();
    const info: SentToAuthorization = { page };
    return this.router.navigate(['/flights/cobus-admin/search', { isDisabledAdmin }], {
      info,
      replaceUrl: isDisabledAdmin,
    });
  }

  /** Without a form there is nothing to stay for. */
  private fail(reason?: string): void {
    // Neither the way back nor the alert is awaited, so the alert does not wait for the page to
    // change.
    if (this.isDisabledAdmin()) void this.nav.navigateBack('/flights');
    void this.alertHelper.tellFailure(reason);
  }
}
