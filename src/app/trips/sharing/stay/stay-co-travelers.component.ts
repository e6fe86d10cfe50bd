/*
 * Lists the members of a stay and lets the member add or remove people. The list is derived from
 * the shared `StayMembers`, which reads the members again after a change, so nothing here edits it
 * by hand. Adding runs from the form through the invitation to the share sheet of the phone, which
 * is needed for phone contacts only. Removing asks for consent first. Failures of both are told in
 * an alert.
 */
import { Component, computed, inject, input } from '@angular/core';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { submission } from '@app/core/forms/submission';
import { OutOfDateComponent } from '@app/core/pages/out-of-date.component';
import { ShareService } from '@app/core/phone/share.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { CoTraveler } from '@app/core/store/shared/co-travelers/co-traveler.model';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CoTravelerFormComponent } from '../co-travelers/co-traveler-form.component';
import { avatarColour, CoTravelerComponent, CoTravelerStatus } from '../co-travelers/co-traveler.component';
import { sharingFailure } from '../sharing-failure';
import { CoTravelerDetailsComponent } from './co-traveler-details.component';
import { StayMembers } from './stay-members';

/** Who travels along on a booked stay. Each change is sent at once. */
@Component({
  selector: 'stay-co-travelers',
  imports: [CoTravelerComponent, DialogueHeaderComponent, OutOfDateComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './stay-co-travelers.component.html',
  styleUrl: '../co-travelers/co-travelers-modal.component.scss',
})
export class StayCoTravelersComponent {
  private readonly dialogues = inject(DialogueService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly shareService = inject(ShareService);
  private readonly translate = inject(TranslateService);
  private readonly submit = submission();

  readonly members = input.required<StayMembers>();

  readonly dismiss = dismissal();

  /**
   * Empty until the first answer has come, which spares `add` a check for undefined.
   */
  protected readonly people = computed(() => this.members().all() ?? []);
  protected readonly avatarColour = avatarColour;

  /**
   * `||` passes over empty strings too: `fullName: ''` with `alias: 'Rui'` gives "Rui".
   */
  protected nameOf({ fullName, email, alias }: CoTraveler): string {
    return fullName || alias || email || this.translate.instant(_('invited_user'));
  }

  /**
   * The owner is decided first, whatever the alias. After that only an undefined `alias` means
   * confirmed, so even an empty one counts as pending.
   */
  protected statusOf({ owner, alias }: CoTraveler): CoTravelerStatus {
    if (owner) return 'owner';
    return alias === undefined ? 'confirmed' : 'pending';
  }

  protected showDetails(person: CoTraveler, index: number): void {
    void this.dialogues.open(CoTravelerDetailsComponent, {
      heading: _('co-travelers.title_2'),
      inputs: { person, name: this.nameOf(person), colour: avatarColour(index) },
    });
  }

  protected async add(): Promise<void> {
    // Both inputs are worked out when the form opens; an answer that comes later does not change
    // them. A pending member may have the address in `description` alone, hence the fallback.
    const invitation = await this.dialogues.open(CoTravelerFormComponent, {
      heading: _('co-travelers.title_2'),
      id: 'coTravelerForm',
      inputs: {
        others: this.people().map(({ email, description }) => ({ email: email ?? description })),
        availableRooms: this.members().rooms(),
      },
    });
    // The form was closed without an invitation.
    if (!invitation) return;
    const end = await this.submit(() => this.members().invite([invitation]));
    if (!end) return;
    if ('error' in end) return void this.alertHelper.tellFailure(sharingFailure(end));
    // One invitation was sent, so the first code is the one wanted. `response` can be empty:
    // `invite` reports success that way when the reply to an e-mail got lost but the person is on
    // the list.
    const sharedCode = end.response.sharedCodes?.[0]?.sharedCode;
    // Only e-mails are sent by the API.
    if (sharedCode && invitation.type === 'PHONE') {
      await this.shareService.share({ title: sharedCode.description, text: sharedCode.url });
    }
  }

  protected async remove(person: CoTraveler): Promise<void> {
    const isSure = await this.alertHelper.isSure({
      header: _('co-travelers.remove_title'),
      message: _('co-travelers.remove_text'),
      no: _('cancel'),
      yes: _('confirm'),
    });
    if (!isSure) return;
    // The person leaves the list once `StayMembers` has read the members again, not before.
    const end = await this.submit(() => this.members().remove(person));
    if (end && 'error' in end) await this.alertHelper.tellFailure(sharingFailure(end));
  }
}
