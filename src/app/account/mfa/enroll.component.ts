/*
 * Lets a member confirm or enter where codes go, and tells the parent what to do next. What is
 * shown and what `submit` does both depend on three facts: whether the member is enrolled, whether
 * a complete phone number is on file, and whether this is part of a login. The component sends no
 * code itself; it only emits `codeSent` or `openVerifyModal`.
 */
import { Component, computed, ElementRef, inject, input, OnInit, output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { lockClosedOutline } from 'ionicons/icons';
import { ProfileHelper } from '@app/account/member/profile.helper';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { PhoneFieldComponent } from '@app/core/forms/phone-field.component';
import { showMistakes } from '@app/core/forms/show-mistakes';
import { PhoneNumberHelper } from '@app/core/phone-numbers/phone-number.helper';
import { isComplete, PhoneElement, StoredPhone } from '@app/core/phone-numbers/stored-phone';
import { User } from '@app/core/store/auth/session.model';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/**
 * The value of an empty field; `submit` compares with it to tell whether a number was typed.
 */
const noPhone: StoredPhone = '||';

/** Shows where codes will go, and takes the phone number that the account lacks. */
@Component({
  selector: 'enroll',
  imports: [PAGE_PARTS, IonInput, PhoneFieldComponent, ReactiveFormsModule, TranslatePipe],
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
  readonly fromLogin = input(false);

  /** A code is wanted; with the phone number that was typed, if any. */
  readonly codeSent = output<PhoneElement | undefined>();
  /** There is a phone on file, so the member may choose where the code shall go. */
  readonly openVerifyModal = output();

  private readonly profileHelper = inject(ProfileHelper);
  private readonly phoneNumberHelper = inject(PhoneNumberHelper);
  private readonly page: HTMLElement = inject(ElementRef).nativeElement;

  protected readonly isEnrolled = computed(() => this.user().account.mfaEmail === 1);
  protected readonly email = computed(() =>
    this.profileHelper.formatEmail(this.user().account.personalEmail),
  );
  /**
   * A number that is not complete counts as none, so the member is treated as having no phone on
   * file.
   */
  private readonly phoneOnFile = computed(() => {
    const { homePhone } = this.user().account;
    return isComplete(homePhone) ? homePhone : undefined;
  });
  protected readonly maskedPhone = computed(() => {
    const phone = this.phoneOnFile();
    return phone && this.mask(phone);
  });
  /**
   * An enrolled member is always asked, and can so change the number. Others are asked only when
   * none is on file and they do not come from the login: someone logging in without a phone sees
   * no field.
   */
  protected readonly asksForPhone = computed(
    () => this.isEnrolled() || (!this.phoneOnFile() && !this.fromLogin()),
  );

  protected readonly phone = new FormControl(noPhone, { nonNullable: true });
  protected readonly form = new FormGroup({ phone: this.phone });

  constructor() {
    addIcons({ lockClosedOutline });
  }

  /**
   * The required input `user` cannot be read in the constructor, so the form is prepared here. For
   * a member who is not enrolled the number stays optional.
   */
  ngOnInit(): void {
    if (!this.isEnrolled()) return;
    this.phone.addValidators(CustomValidators.phoneRequired);
    // Has to follow `addValidators`, which does not check anything by itself; setting the value
    // does.
    this.phone.setValue(this.phoneOnFile() ?? noPhone);
  }

  /**
   * An invalid form only shows its mistakes. A member with a phone on file who is not yet enrolled
   * gets to choose where the code goes. In the remaining cases a code is asked for at once: with
   * `||` still in the field `codeSent` carries undefined, otherwise the number converted by
   * `phoneElement`.
   */
  protected submit(): void {
    if (this.form.invalid) showMistakes(this.form, this.page);
    else if (this.phoneOnFile() && !this.isEnrolled()) this.openVerifyModal.emit();
    else
      this.codeSent.emit(
        this.phone.value === noPhone ? undefined : this.phoneNumberHelper.phoneElement(this.phone.value),
      );
  }

  /**
   * Joins `+`, the country code and the national number, and masks the result. The national number
   * is formatted if it can be parsed; otherwise the stored local number is used.
   */
  private mask(phone: StoredPhone): string {
    // Taken off the helper and called without it, so these two methods must work on their own.
    const { getCountryCode, getLocalPhoneNumber } = this.phoneNumberHelper;
    let national = getLocalPhoneNumber(phone);
    try {
      national = this.phoneNumberHelper.phoneObject(phone).number.formatNational();
    } catch {
      // What cannot be read is shown as it is.
    }
    return this.profileHelper.maskPhoneNumber(`+${getCountryCode(phone)}${national}`);
  }
}
