/*
 * Shows the passport fields in a dialogue and gives the edited ones to the `save` function it was
 * handed. `update` takes the form component, has it checked, collects its changes, cuts the two
 * dates down to days and waits for `save`. Only a true answer closes the dialogue; false leaves it
 * open with what was typed.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PassportDetails } from '@app/account/member/eligible-traveler.model';
import { ProfileFieldConfig } from '@app/account/member/profile.model';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { PassportFormComponent } from './passport-form.component';

/** The API takes a date that was taken away as null. */
export type PassportChanges = { [Field in keyof PassportDetails]: string | null };

/** The member's own passport. It closes once `save` says that the API has what was changed in it. */
@Component({
  selector: 'orvo-passport',
  imports: [DialogueHeaderComponent, PAGE_PARTS, PassportFormComponent, TranslatePipe],
  templateUrl: './passport.component.html',
})
export class PassportComponent {
  readonly passportValues = input.required<PassportDetails>();
  readonly configs = input.required<ProfileFieldConfig>();
  /** Otherwise the member has read why not. */
  readonly save = input.required<(changes: PassportChanges) => Promise<boolean>>();
  readonly dismiss = dismissal();

  constructor() {
    void inject(AnalyticsService).logPageView({ title: 'Profile Passport' });
    void inject(FacebookAnalyticsService).logScreenViewedEvent('Passport');
  }

  protected async update(form: PassportFormComponent): Promise<void> {
    // An invalid form is touched instead of sent, so `save` never sees its values.
    if (!form.isValid()) return form.touchForms();
    const changes: PassportChanges = form.changes();
    for (const name of ['passportIssuanceDate', 'passportExpirationDate'] as const) {
      // Dates that were not changed stay out of the object. '2031-05-04T00:00:00' becomes
      // '2031-05-04', while an empty or null date becomes null.
      if (name in changes) changes[name] = changes[name]?.slice(0, 10) || null;
    }
    if (await this.save()(changes)) await this.dismiss();
  }
}
