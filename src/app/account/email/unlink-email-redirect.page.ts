import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { ProfileService } from '@app/account/member/profile.service';
import { selectWantedEmails } from '@app/account/member/store/profile.selectors';
import { submission } from '@app/core/forms/submission';
import { AlertHelper } from '@app/core/services/alert.helper';
import { OutcomeService } from '@app/core/store/outcome.service';
import { VerifiedEmail } from './verified-email';

/** Where the link of the mail leads that sets an address free for this member. It has no view of its own. */
@Component({ selector: 'unlink-email-redirect', template: '' })
export class UnlinkEmailRedirectComponent {
  private readonly profileService = inject(ProfileService);
  private readonly outcomes = inject(OutcomeService);
  private readonly router = inject(Router);
  private readonly alertHelper = inject(AlertHelper);
  private readonly verifiedEmail = inject(VerifiedEmail);
  private readonly wantedEmails = inject(Store).selectSignal(selectWantedEmails);
  private readonly params = inject(ActivatedRoute).snapshot.params;
  private readonly submit = submission();

  async ionViewWillEnter(): Promise<void> {
    const { unlink_email: member_email, verification_code, redirect = '/' } = this.params;
    const end = await this.submit(() =>
      this.outcomes.ofCall(() => this.profileService.unlinkEmailVerify({ member_email, verification_code })),
    );
    if (!end) return;
    if (end.answer?.success) {
      // The link may be a stranger's, passed on.
      if (this.wantedEmails()?.includes(member_email.toLowerCase())) this.verifiedEmail.keep(member_email);
      this.open(redirect === '/profile/edit' ? '/profile/settings' : redirect);
    } else {
      await this.alertHelper.showAlertError('Error');
      this.open('/');
    }
  }

  /** In place of this page. A form that is still open beneath it comes back as it was left. */
  private open(page: string): void {
    void this.router.navigate([page], { replaceUrl: true });
  }
}
