/*
 * Collects what a new account needs and sends it, under rules that follow the airline picked. The
 * method choose writes the airline's code and id into the form and sets the validators of number
 * and email, or leads staff of a partner to another page. After that createAccount hands the form
 * to the function from registering(), with a body that depends on the same employeeNumberRequired
 * signal. Until an airline is picked, the empty airline_code keeps the form invalid.
 */
import { Component, inject, signal } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { PickedAirline } from '@app/account/login/airline-search';
import { CompanyFieldComponent } from '@app/account/login/company-field.component';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { PhoneFieldComponent } from '@app/core/forms/phone-field.component';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { TogglePasswordInputComponent } from '@app/core/forms/toggle-password-input.component';
import { TranslateHtmlPipe } from '@app/core/i18n/translate-html.pipe';
import { BrowserService } from '@app/core/services/browser.service';
import { environment } from '@app/core/settings/environment';
import { Airline } from '@app/core/store/shared/airlines/airline.model';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { registering } from './registering';
import { SupportLineComponent } from './support-line.component';

/** Airline staff create their account. */
@Component({
  selector: 'registration-page',
  imports: [
    PAGE_PARTS,
    CompanyFieldComponent,
    PhoneFieldComponent,
    ReactiveFormsModule,
    SupportLineComponent,
    TextFieldComponent,
    TogglePasswordInputComponent,
    TranslateHtmlPipe,
    TranslatePipe,
  ],
  templateUrl: './registration.page.html',
  styleUrl: './registration.page.scss',
  host: { class: 'form-page' },
})
export class RegistrationPageComponent {
  private readonly router = inject(Router);
  private readonly browserService = inject(BrowserService);
  private readonly register = registering();

  /** Its value is what the API gets. The rules of some fields come with the airline. */
  protected readonly registrationForm = inject(NonNullableFormBuilder).group({
    airline: ['', Validators.required],
    airline_code: ['', Validators.required],
    employee_number: '',
    email: '',
    organization_id: '' as string | number,
    password: ['', [Validators.required, CustomValidators.password]],
    inviteCode: '',
    utm_source: '',
    utm_medium: '',
    utm_campaign: '',
    deviceId: '',
    homePhone: '||',
    countryCode: '1',
  });

  protected readonly helpDeskRequestUrl = environment.helpDeskRequestUrl;
  protected readonly employeeNumberRequired = signal(true);
  /**
   * The display name of the last airline taken over, empty before the first.
   */
  private company = '';

  protected choose(picked: PickedAirline): void {
    const { airline, airline_code, organization_id, employee_number, email } = this.registrationForm.controls;
    const { code, display_name } = picked;
    // Of an airline that the list lacks, nothing else is known.
    const known: Partial<Airline> = 'added' in picked ? {} : picked;
    // The field may already show the partner's name, so the earlier one is put back; code, id and
    // validators are still untouched here. After nv and then the partner mr, the form holds NV and
    // nv.
    if (known.partner) {
      airline.setValue(this.company);
      void this.router.navigate([
        '/access-account',
        { airline_code: code, airline_name: known.name, organization_id: known.id },
      ]);
      return;
    }
    this.company = display_name;
    airline_code.setValue(code);
    // Without an id the field is emptied, or the id of the airline picked before would go out with
    // the new code.
    organization_id.setValue(known.id ?? '');

    // An airline that says nothing of the number leaves the rule in force as it is, which is true
    // on a fresh page.
    const isNumberRequired = known.employee_number_required ?? this.employeeNumberRequired();
    this.employeeNumberRequired.set(isNumberRequired);
    employee_number.setValidators(
      isNumberRequired ? [Validators.required, CustomValidators.textWithoutBlankSpaces] : null,
    );
    // Angular does not check a control again when its validators change; without this call the old
    // errors would stay.
    employee_number.updateValueAndValidity();
    // The whole set is replaced, so the domains of an earlier pick no longer count.
    email.setValidators([
      Validators.required,
      CustomValidators.emailDomain([environment.ownEmailDomain, ...(known.email_domains ?? [])]),
      Validators.email,
    ]);
    email.updateValueAndValidity();
  }

  protected createAccount(): void {
    void this.register(this.registrationForm, () => {
      const form = this.registrationForm.getRawValue();
      // Where no number is asked for, the email goes in its place. It is put into a copy, so the
      // field itself stays as it was.
      return this.employeeNumberRequired() ? form : { ...form, employee_number: form.email };
    });
  }

  protected requestMembership(): void {
    void this.browserService.openUrl(this.helpDeskRequestUrl);
  }
}
