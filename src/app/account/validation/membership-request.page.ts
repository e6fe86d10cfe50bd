/*
 * Collects the details, two pictures and a solved captcha of an applicant and sends them to the
 * help desk as one ticket. The form holds the state, and its raw value is the ticket. Sending ends
 * in true or false, or in nothing when there was no sending to speak of, and these three ends are
 * kept apart. Success empties the form, thanks the applicant and leaves for the root page, while
 * failure leaves the entries in place for another try.
 */
import { Component, inject } from '@angular/core';
import { FormControl, NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { mailOutline, personOutline } from 'ionicons/icons';
import { catchError, firstValueFrom, map, of } from 'rxjs';
import { CompanyFieldComponent } from '@app/account/login/company-field.component';
import { RecaptchaDirective } from '@app/account/login/recaptcha.directive';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { submission } from '@app/core/forms/submission';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { AlertHelper } from '@app/core/services/alert.helper';
import { RootPageService } from '@app/core/services/root-page.service';
import { environment } from '@app/core/settings/environment';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { FileFieldComponent } from './file-field.component';
import { MembershipTicket, ZendeskService } from './zendesk.service';

/** Airline staff who cannot register or log in send their papers to customer support. */
@Component({
  selector: 'membership-request',
  imports: [
    PAGE_PARTS,
    CompanyFieldComponent,
    FieldErrorComponent,
    FileFieldComponent,
    ReactiveFormsModule,
    RecaptchaDirective,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './membership-request.page.html',
  host: { class: 'form-page' },
})
export class MembershipRequestComponent {
  private readonly zendeskService = inject(ZendeskService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly rootPage = inject(RootPageService);
  private readonly translate = inject(TranslateService);
  private readonly submit = submission();

  protected readonly recaptchaPublicKey = environment.recaptchaPublicKey;
  /**
   * The builder makes the text controls return to an empty string on a reset. The two files are
   * plain controls, since they need null for "no picture yet".
   */
  protected readonly contactForm = inject(NonNullableFormBuilder).group({
    name: ['', Validators.required],
    email: ['', Validators.required],
    airline: ['', Validators.required],
    identification: new FormControl<File | null>(null, Validators.required),
    badge: new FormControl<File | null>(null, Validators.required),
    recaptcha: ['', Validators.required],
  });

  constructor() {
    addIcons({ mailOutline, personOutline });
  }

  protected async createTicket(): Promise<void> {
    // The cast takes the null away from both files. That holds only where the required validators
    // have passed.
    const ticket = this.contactForm.getRawValue() as MembershipTicket;
    // Whatever text the help desk answers counts as sent, even an empty one. An error becomes
    // false rather than a rejection, so that it can be told from an undefined end, on which
    // nothing happens below.
    const isSent = await this.submit(
      () =>
        firstValueFrom(
          this.zendeskService.createTicket(ticket).pipe(
            map(() => true),
            catchError(() => of(false)),
          ),
        ),
      this.contactForm,
    );
    if (isSent) {
      this.contactForm.reset();
      await this.thank();
    } else if (isSent === false) {
      // A captcha's answer can be checked only once, so the next try needs a new one. The other
      // fields keep their values.
      this.contactForm.controls.recaptcha.reset();
      await this.alertHelper.tellFailure(undefined, { buttons: ['Try Again'] });
    }
  }

  private async thank(): Promise<void> {
    const alert = await this.alertHelper.present({
      header: this.translate.instant('membership_request.success.title'),
      message: this.translate.instant('membership_request.success.content'),
      buttons: ['OK'],
      backdropDismiss: false,
    });
    // The backdrop does not close the alert, and the page is left only after the alert has gone.
    await alert.onDidDismiss();
    this.rootPage.open('/');
  }
}
