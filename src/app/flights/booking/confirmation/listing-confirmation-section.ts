/*
 * Turns the contact form of a listing into the fields of the booking request, and fills that form
 * from the booking page. When the page is in modify mode, the phone comes from the first
 * passenger, the address is the one the confirmation was sent to, and the whole form is disabled.
 */
import { formatPhone, getCountryCode, getLocalPhoneNumber } from '@app/core/phone-numbers/stored-phone';
import { BookingPage, ListingPassenger, PageInfo } from '../booking-page.model';
import { ConfirmationSection } from './confirmation-section';

/** That of a listing. While it is being changed, its addresses can only be read. */
export class ListingConfirmationSection extends ConfirmationSection {
  override export(): object {
    const { email, copyEmail, phone } = this.form.getRawValue();
    return {
      confirmation_email: email,
      tac: true,
      allotmentSelected: '',
      isShellTool: 'false',
      listingPhoneAccessCode: getCountryCode(phone),
      listingPhoneNumber: getLocalPhoneNumber(phone),
      airlineCode: '',
      confirmationPhone: { country: '', area: '', number: '' },
      bookedBy: this.user()?.account.employeeNumber,
      copy_confirmation_email: copyEmail,
    };
  }

  protected override startOf(locals: BookingPage['locals']) {
    const known = super.startOf(locals);
    const { modify, passengers, confirmationEmailSentTo } = locals.page_info;
    if (!modify) return known;
    // There has to be at least one passenger: destructuring an empty list throws here.
    const [{ phoneA, phoneB }] = passengers as ListingPassenger[];
    // `||` also skips an empty string, so '' falls back to `known.email`.
    return { email: confirmationEmailSentTo || known.email, phone: formatPhone(phoneA, phoneB) };
  }

  protected override emailOf({ passengers: [first] }: PageInfo): string | undefined {
    return first.email;
  }

  protected override begin(locals: BookingPage['locals']): void {
    super.begin(locals);
    if (locals.page_info.modify) this.form.disable();
  }
}
