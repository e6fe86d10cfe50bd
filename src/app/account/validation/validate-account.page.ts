/*
 * Sends the proof of an employee to the service and, if it is accepted, logs them in with the
 * token that comes back. Who the employee is comes from the route, and the form adds the names and
 * the date of hire. Both requests run within one submission, whose end is a failed proof or the
 * action that closed the login. Too many failed proofs block the page through a signal, while a
 * failed login only brings an alert.
 */
import { Component, inject, signal } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { DateFieldComponent } from '@app/core/forms/date-field.component';
import { submission } from '@app/core/forms/submission';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { FraudAlertComponent } from '@app/core/fraud/fraud-alert.component';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { AuthenticationService } from '@app/core/store/auth/authentication.service';
import { OutcomeService } from '@app/core/store/outcome.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/**
 * The count itself is not kept here: it comes with the refusal.
 */
const MAX_ATTEMPTS = 3;

/** An employee whom the airline has named proves who they are, and is logged in with it. */
@Component({
  selector: 'validate-account-page',
  imports: [
    PAGE_PARTS,
    DateFieldComponent,
    FraudAlertComponent,
    ReactiveFormsModule,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './validate-account.page.html',
  host: { class: 'form-page' },
})
export class ValidateAccountPageComponent {
  private readonly authenticationService = inject(AuthenticationService);
  private readonly outcomes = inject(OutcomeService);
  private readonly params = inject(ActivatedRoute).snapshot.params;
  private readonly alertHelper = inject(AlertHelper);
  private readonly submit = submission();

  /**
   * Nothing in this class sets it back, so the block lasts as long as the page does.
   */
  protected readonly isBlocked = signal(false);
  protected readonly userDataForm = inject(NonNullableFormBuilder).group({
    firstName: ['', Validators.required],
    lastName: ['', Validators.required],
    dateOfHire: ['', Validators.required],
  });

  protected async validate(): Promise<void> {
    const { firstName, lastName, dateOfHire } = this.userDataForm.getRawValue();
    // The date field may bring a time along: "2019-04-01T00:00:00" is sent as "2019-04-01".
    const proof = {
      firstName,
      lastName,
      hireDate: dayjs(dateOfHire).format('YYYY-MM-DD'),
      employeeNumber: this.params['username'],
      airlineCode: this.params['airline_code'],
      organizationId: this.params['organization_id'],
    };
    const { loginFailure, loginSuccess, reloadSSOUser } = AuthApiActions;
    const end = await this.submit(async () => {
      const proved = await this.outcomes.ofCall(() => this.authenticationService.validateAccount(proof));
      // A failed proof is handed on as it is, so that the code below can tell it by its "failure"
      // key from the action of a login.
      if (!proved?.answer) return proved;
      const login = reloadSSOUser({ accessToken: proved.answer.response.access_token });
      return this.outcomes.of(login, loginFailure, loginSuccess);
    }, this.userDataForm);
    if (!end) return;
    if ('failure' in end) {
      // A refusal may come without a body, hence the empty object. A missing count compares as
      // false, so being offline does not block, whereas a third attempt does, and "InvalidLogin"
      // does so at once.
      const { attempts, error_code } = end.failure?.error ?? {};
      if (attempts >= MAX_ATTEMPTS || error_code === 'InvalidLogin') this.isBlocked.set(true);
    } else if (end.type === loginFailure.type) {
      await this.alertHelper.tellFailure(undefined, { buttons: ['Try Again'] });
    }
  }
}
