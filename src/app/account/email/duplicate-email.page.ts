/*
 * Asks the API to mail a link that frees an address held by another account. Both inputs come from
 * the route: `newMemberEmail` is the address, and `redirectTo` names the form to return to.
 * `sendVerification` passes both to the profile service, reports the result in an alert and, after
 * a success, leaves through `goBack`.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ProfileService } from '@app/account/member/profile.service';
import { submission } from '@app/core/forms/submission';
import { AlertHelper } from '@app/core/services/alert.helper';
import { OutcomeService } from '@app/core/store/outcome.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** The member wants an address that another account holds: a mail to that address can set it free. */
@Component({
  selector: 'orvo-duplicate-email',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './duplicate-email.page.html',
  styleUrl: './duplicate-email.page.scss',
  host: { class: 'form-page' },
})
export class DuplicateEmailComponent {
  private readonly profileService = inject(ProfileService);
  private readonly outcomes = inject(OutcomeService);
  private readonly nav = inject(NavController);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly params = inject(ActivatedRoute).snapshot.params;
  private readonly submit = submission();

  protected async sendVerification(): Promise<void> {
    const { newMemberEmail: member_email, redirectTo: redirect_to } = this.params;
    // `end` can be undefined, hence the optional chaining below. A failed call shows the API's
    // `internet_error`, or "Error" if there is none, and the member stays here to try again; only
    // an answer with `success` goes on.
    const end = await this.submit(() =>
      this.outcomes.ofCall(() => this.profileService.unlinkEmailRequest({ member_email, redirect_to })),
    );
    if (end?.failure) await this.alertHelper.showAlertError(end.failure.error?.internet_error ?? 'Error');
    if (!end?.answer?.success) return;

    const paragraphs = [
      this.translate.instant('duplicate_email.alert_paragraph_1'),
      this.translate.instant('duplicate_email.alert_paragraph_2'),
    ];
    await this.alertHelper.showAlertOk(
      paragraphs.map((text) => `<p>${text}</p>`).join(''),
      this.translate.instant('duplicate_email.check_your_email'),
    );
    this.goBack();
  }

  /** To the form that the member came from; it still holds what was typed. */
  protected goBack(): void {
    // Without `redirectTo` it leads to "/". `replaceUrl` puts the form in place of this page's
    // address in the browser history.
    void this.nav.navigateBack([this.params['redirectTo'] ?? '/'], { replaceUrl: true });
  }
}
