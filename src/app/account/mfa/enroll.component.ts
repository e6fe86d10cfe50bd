import { Component, computed, inject, input, linkedSignal, OnInit, output } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import { CountryCode, parsePhoneNumberFromString, PhoneNumber } from 'libphonenumber-js';
import { PhoneNumberHelper } from '@app/account/member/phone-number.helper';
import { ProfileHelper } from '@app/account/member/profile.helper';
import { isComplete, PhoneParts } from '@app/account/member/stored-phone';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { ErrorDisplayComponent } from '@app/core/forms/error-display.component';
import { User } from '@app/core/store/auth/session.model';
import { Country } from '@app/core/store/shared/countries/country.model';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

export type TypedPhone = PhoneParts & { country_alpha: string };

/** Shows where codes will go, and takes the phone number that the account lacks. */
@Component({
  selector: 'enroll',
  imports: [
    PAGE_PARTS,
    ErrorDisplayComponent,
    IonInput,
    IonSelect,
    IonSelectOption,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './enroll.component.html',
  styles: `
    :host {
      display: contents;
    }

    p {
      margin-bottom: 16px;
    }
  `,
})
export class EnrollComponent implements OnInit {
  readonly user = input.required<User>();
  readonly countries = input<Country[]>([]);
  readonly fromLogin = input(false);

  /** A code is wanted; with the phone number that was typed, if any. */
  readonly codeSent = output<TypedPhone | undefined>();
  /** There is a phone on file, so the member may choose where the code shall go. */
  readonly openVerifyModal = output();

  private readonly profileHelper = inject(ProfileHelper);
  private readonly phoneNumberHelper = inject(PhoneNumberHelper);

  protected readonly isEnrolled = computed(() => this.user().account.mfaEmail === 1);
  protected readonly email = computed(() =>
    this.profileHelper.formatEmail(this.user().account.personalEmail),
  );
  protected readonly phoneOnFile = computed(() => this.readPhone());
  protected readonly asksForPhone = computed(
    () => this.isEnrolled() || (!this.phoneOnFile() && !this.fromLogin()),
  );

  /** Two letters. */
  protected readonly country = linkedSignal<string>(() => this.phoneOnFile()?.country ?? 'US');
  protected readonly callingCode = computed(() => {
    const country = this.countries().find(({ code }) => code === this.country());
    return country ? `(+${country.phone})` : '';
  });
  protected readonly phone = new FormControl('', { nonNullable: true });

  ngOnInit(): void {
    this.phone.addValidators((control) => CustomValidators.validPhone(this.country())(control));
    if (this.isEnrolled()) {
      this.phone.addValidators(Validators.required);
      this.phone.setValue(this.phoneOnFile()?.national ?? '');
    }
  }

  protected chooseCountry(code: string): void {
    this.country.set(code);
    this.phone.reset('');
  }

  protected format(): void {
    const number = this.typedNumber();
    if (number?.isValid()) this.phone.setValue(number.formatNational());
  }

  protected submit(): void {
    if (!this.asksForPhone()) {
      if (this.phoneOnFile()) this.openVerifyModal.emit();
      else this.codeSent.emit(undefined);
    } else if (this.phone.invalid) {
      this.phone.markAsTouched();
      this.phone.markAsDirty();
    } else {
      const number = this.typedNumber();
      this.codeSent.emit(
        number && {
          ...this.phoneNumberHelper.fullObject(number.countryCallingCode, number.nationalNumber),
          country_alpha: number.country ?? 'US',
        },
      );
    }
  }

  private typedNumber(): PhoneNumber | undefined {
    return parsePhoneNumberFromString(this.phone.value, this.country() as CountryCode);
  }

  private readPhone() {
    const { homePhone } = this.user().account;
    if (!isComplete(homePhone)) return undefined;
    const { getCountryCode, getLocalPhoneNumber } = this.phoneNumberHelper;
    const masked = (national: string) =>
      this.profileHelper.maskPhoneNumber(`+${getCountryCode(homePhone)}${national}`);
    try {
      const { number } = this.phoneNumberHelper.phoneObject(homePhone);
      const national = number.formatNational();
      return { country: number.country, national, masked: masked(national) };
    } catch {
      const national = getLocalPhoneNumber(homePhone);
      return { country: undefined, national, masked: masked(national) };
    }
  }
}
