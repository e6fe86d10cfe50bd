import { Component, input, viewChild, viewChildren } from '@angular/core';
import { _, TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { User } from '@app/core/store/auth/session.model';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { EmploymentInformationComponent } from '@app/travelers/employment/employment-information.component';
import { PersonalDetailsFormComponent } from './personal-details-form.component';
import { EmployeeAirline, PersonalDetailsRequest, PersonalDetailsValue } from './personal-details.model';

/** Asks for the details of one person or several. It closes with those of each, in the order of `people`. */
@Component({
  selector: 'orvo-personal-details',
  imports: [
    PAGE_PARTS,
    DialogueHeaderComponent,
    EmploymentInformationComponent,
    PersonalDetailsFormComponent,
    TranslatePipe,
  ],
  templateUrl: './personal-details-modal.component.html',
  styleUrl: './personal-details-modal.component.scss',
})
export class PersonalDetailsModalComponent {
  readonly people = input.required<PersonalDetailsRequest[]>();
  /** The member whose own profile this is. Names that are there cannot be changed, and the employment stands below. */
  readonly user = input<User>();
  /** A translation key, or a text as it stands. */
  readonly submitText = input<string>(_('update_guests'));
  /** Where no personal address may lie. */
  readonly blockedDomains = input<string[]>([]);
  readonly employeeAirlines = input<EmployeeAirline[]>([]);
  readonly strictPhoneValidation = input(false);
  readonly isInvitedTraveler = input(false);
  /** Who is restricted for fraud can look, and change nothing. */
  readonly isFraudUser = input(false);

  /**
   * Saves what the member has changed of their own profile. The dialogue stays until this gives true. By then they have
   * read why not.
   */
  readonly save = input<(changes: Partial<PersonalDetailsValue>) => Promise<boolean>>(async () => true);

  readonly dismiss = dismissal<PersonalDetailsValue[]>();

  private readonly forms = viewChildren(PersonalDetailsFormComponent);
  private readonly employment = viewChild(EmploymentInformationComponent);

  protected async submit(): Promise<void> {
    if (this.isFraudUser()) return;
    const wrong = this.forms().filter((form) => !form.isValid());
    if (wrong.length) {
      // Each brings its first mistake into view: the first form has the last word.
      for (const form of wrong.reverse()) form.onPersonalDetailsSubmitted();
    } else {
      const details = this.forms().map((form) => form.onPersonalDetailsSubmitted()!);
      const changes = this.forms()[0].changesIn(details[0]);
      const employment = this.employment();
      if (employment) {
        details[0].hireDate = employment.hireDate.value || null;
        if (employment.hireDate.dirty) changes.hireDate = details[0].hireDate;
      }
      if (await this.save()(changes)) await this.dismiss(details);
    }
  }
}
