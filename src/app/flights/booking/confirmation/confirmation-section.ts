/*
 * Holds the form for the address, an optional copy and the phone, and turns it into the part of
 * the booking that concerns the confirmation. An effect passes the data of the booking page to
 * `begin` whenever it arrives, and `begin` fills in what `startOf` derives from it and from the
 * user. `startOf`, `emailOf` and `begin` are protected, so a subclass can change where the values
 * come from.
 */
import { effect, inject, untracked } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Store } from '@ngrx/store';
import { _ } from '@ngx-translate/core';
import { followControl } from '@app/core/forms/control-value';
import { CustomValidators } from '@app/core/forms/custom-validators';
import {
  formatPhone,
  fullObject,
  getCountryCode,
  getLocalPhoneNumber,
} from '@app/core/phone-numbers/stored-phone';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { BookingPage, PageInfo } from '../booking-page.model';
import { BookingPageService } from '../booking-page.service';
import { CheckoutSection } from '../strategy/checkout-section';

/** Where the confirmation goes. */
export class ConfirmationSection implements CheckoutSection {
  protected readonly bookingPage = inject(BookingPageService);
  protected readonly user = inject(Store).selectSignal(selectUser);

  readonly form = new FormGroup({
    email: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, CustomValidators.email],
    }),
    copyEmail: new FormControl('', { nonNullable: true, validators: CustomValidators.email }),
    phone: new FormControl('||', { nonNullable: true, validators: CustomValidators.phoneRequired }),
  });
  /** What is wrong, as a translation key: nothing in a form that can only be read. */
  readonly mistake = followControl(
    () => this.form,
    ({ invalid, controls: { email, phone } }) => {
      if (!invalid) return undefined;
      // A missing address comes first, then a missing phone. Whatever else is invalid, the address
      // for the copy included, is a matter of format.
      if (email.hasError('required')) return _('complete_email');
      return phone.hasError('required') ? _('complete_phone') : _('enter_valid_format');
    },
  );

  constructor() {
    effect(() => {
      const locals = this.bookingPage.locals();
      // Only `locals` may trigger the effect. Without `untracked`, a change of the user, which
      // `startOf` reads, would fill the form again too.
      if (locals) untracked(() => this.begin(locals));
    });
  }

  export(): object {
    // The raw value includes disabled controls, so an address that cannot be edited is still sent.
    const { email, copyEmail, phone } = this.form.getRawValue();
    return {
      confirmation_email: email,
      copy_confirmation_email: copyEmail,
      tac: true,
      isShellTool: String(!!this.bookingPage.config().isShellTool),
      airlineCode: this.bookingPage.info()?.flightInfo?.employeeCarrier,
      confirmationPhone: fullObject(getCountryCode(phone), getLocalPhoneNumber(phone)),
    };
  }

  /** What is known before the member types. */
  protected startOf({ current_account, page_info }: BookingPage['locals']) {
    const { member, account, invitedTravelerInfo } = this.user() ?? {};
    const ofInvited = invitedTravelerInfo && member?.email;
    const email =
      ofInvited || current_account?.personalEmail || this.emailOf(page_info) || account?.personalEmail;
    const phone = current_account?.homePhone;
    // Without a country code 1 is taken: "|617|5550101" begins as country 1, area 617.
    return { email: email ?? '', phone: formatPhone(getCountryCode(phone) || 1, getLocalPhoneNumber(phone)) };
  }

  /** That of whoever books, as the booking page names it. */
  protected emailOf({ userEmail }: PageInfo): string | undefined {
    return userEmail;
  }

  /** What was entered stays when other fares come. */
  protected begin(locals: BookingPage['locals']): void {
    const { controls } = this.form;
    const start = this.startOf(locals);
    // Setting a value leaves the control pristine, so later data can replace it until the member
    // types.
    if (controls.email.pristine) controls.email.setValue(start.email);
    if (controls.phone.pristine) controls.phone.setValue(start.phone);
    // Without a known address the field stays open, or the required address could never be
    // entered.
    if (locals.page_info.config.disabledPersonalEmail && start.email) controls.email.disable();
  }
}
