/*
 * Finds out where an employee of an airline has to go to get into their account. The airline comes
 * in as route parameters, read once when the page is built, and the app configuration decides
 * through a signal whether its staff may validate here. On submit the service is asked about the
 * employee, and the answer leads to the forgotten password, to the proof of identity or to an
 * alert. Nothing of the answer is kept: what the next page needs travels in its route.
 */
import { Component, computed, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { IonRouterLink } from '@ionic/angular/ion-router-link';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { submission } from '@app/core/forms/submission';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { TranslateHtmlPipe } from '@app/core/i18n/translate-html.pipe';
import { AlertHelper } from '@app/core/services/alert.helper';
import { environment } from '@app/core/settings/environment';
import { AuthenticationService } from '@app/core/store/auth/authentication.service';
import { OutcomeService } from '@app/core/store/outcome.service';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Staff of a partner airline have an account already; here they find out how to get into it. */
@Component({
  selector: 'account-access-page',
  imports: [
    PAGE_PARTS,
    IonRouterLink,
    ReactiveFormsModule,
    RouterLink,
    TextFieldComponent,
    TranslateHtmlPipe,
    TranslatePipe,
  ],
  templateUrl: './account-access.page.html',
  styleUrl: './account-access.page.scss',
  host: { class: 'form-page' },
})
export class AccountAccessPageComponent {
  private readonly store = inject(Store);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly outcomes = inject(OutcomeService);
  private readonly router = inject(Router);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly appConfig = this.store.selectSignal(selectAppConfig);
  private readonly submit = submission();

  /**
   * Stands above the three fields that take from it, because fields are filled from top to bottom.
   */
  private readonly params = inject(ActivatedRoute).snapshot.params;
  private readonly airlineCode: string = this.params['airline_code'] ?? '';
  private readonly organizationId: string = this.params['organization_id'] ?? '';
  /** "MARISOLE AIR (MR)" becomes "Marisole Air". */
  protected readonly airlineName = inTitleCase((this.params['airline_name'] ?? '').split(' (')[0]);
  protected readonly helpDeskRequestUrl = environment.helpDeskRequestUrl;

  /** Some airlines want their staff to log in with the password that they were sent. */
  protected readonly allowValidation = computed(() => {
    // With "HA SY" configured, "sy" is looked up as "SY" and gets no validation, while "mr" does.
    // The listed codes are compared as they stand, so they count in capitals only. Without a
    // configuration nobody is skipped, but a missing airline code rules the validation out in any
    // case.
    const skipped = this.appConfig()?.['skip_account_validation']?.split(' ') ?? [];
    return !!this.airlineCode && !skipped.includes(this.airlineCode.toUpperCase());
  });

  protected readonly userForm = new FormGroup({
    username: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });

  protected async onAccountValidation(): Promise<void> {
    const { username } = this.userForm.getRawValue();
    const { airlineCode, organizationId } = this;
    const employee = { employeeNumber: username, airlineCode, organizationId };
    const end = await this.submit(
      () => this.outcomes.ofCall(() => this.authenticationService.validateUser(employee)),
      this.userForm,
    );
    if (!end) return;

    // A request that failed ends without an answer, and so gets the same alert as an unknown
    // employee.
    if (!end.answer?.valid) {
      await this.showRefusal();
    } else if (end.answer.ftl) {
      // There is a password already.
      await this.router.navigate(['/forgot-password', { ftl: true }]);
    } else {
      // The object becomes matrix parameters, as in
      // "/validate-account;airline_code=mr;organization_id=103;username=2002". The next page reads
      // them by these names.
      await this.router.navigate([
        '/validate-account',
        { airline_code: airlineCode, organization_id: organizationId, username },
      ]);
    }
  }

  private async showRefusal(): Promise<void> {
    await this.alertHelper.present({
      header: this.translate.instant('access_page.generic_error_title'),
      message: this.translate.instant('access_page.generic_error'),
    });
  }
}

/** As the framework's pipe does it, which would burden the first page with a list of all letters. */
function inTitleCase(text: string): string {
  // A match starts at a letter or digit and runs to the next space, so "<img" becomes "<Img".
  // Taking the match apart as a list keeps a first letter of two code units whole.
  return text.replace(
    /[\p{L}\d]\S*/gu,
    ([first, ...rest]) => first.toUpperCase() + rest.join('').toLowerCase(),
  );
}
