/*
 * Sends the requests that give, renew, change or withdraw a traveler's access, and shows how far
 * the invitation has got. The record comes in as `traveler`, while the state of the invitation is
 * taken from the list's latest answer. Actions run inside the list's `change`, which tells the
 * member about failures, and send their requests by its `attempt`. Giving access has two steps in
 * a fixed order, the invitation and then the link to those they may book for; `invitedEmail`
 * remembers the first, so a repeated submit can go on with the second.
 */
import { Component, computed, ElementRef, inject, input, linkedSignal, output, signal } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { EligibleTraveler } from '@app/account/member/eligible-traveler.model';
import { ProfileService } from '@app/account/member/profile.service';
import {
  BookableTravelerStatus,
  InvitedTravelerStatus,
  TravelerStatus,
} from '@app/account/member/traveler-status.model';
import { controlValue } from '@app/core/forms/control-value';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { showMistakes } from '@app/core/forms/show-mistakes';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { TranslateHtmlPipe } from '@app/core/i18n/translate-html.pipe';
import { AlertHelper } from '@app/core/services/alert.helper';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { ChangeEnd, EligibleTravelerList } from './eligible-traveler-list.service';

/** Gives a traveler an account of their own, with which they book for themselves and for others of the list. */
@Component({
  selector: 'eligible-traveler-flight-access',
  imports: [IonToggle, PAGE_PARTS, ReactiveFormsModule, TextFieldComponent, TranslateHtmlPipe, TranslatePipe],
  templateUrl: './eligible-traveler-flight-access.component.html',
  styles: `
    form {
      margin-block: 12px 24px;
    }
  `,
  host: { class: 'page-part' },
})
export class EligibleTravelerFlightAccessComponent {
  private readonly profileService = inject(ProfileService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  readonly list = input.required<EligibleTravelerList>();
  /** The whole record. */
  readonly traveler = input.required<EligibleTraveler>();
  /** While it doesn't show, it keeps what was entered. */
  readonly isShown = input.required<boolean>();
  /** There is nothing left to do. */
  readonly done = output();

  /** Where the invitation stands changes while this is open. */
  private readonly listed = computed(
    () => this.travelers().find(({ id }) => id === this.traveler().id) ?? this.traveler(),
  );
  /**
   * Empty while the list has no answer; `listed` then falls back on the record passed in.
   */
  private readonly travelers = computed(() => this.list().answer()?.travelers ?? []);
  /**
   * Those who can be booked for: the active ones, without the traveler, who isn't offered
   * themselves.
   */
  protected readonly others = computed(() =>
    this.travelers().filter(
      ({ id, travelerStatus }) => id !== this.traveler().id && travelerStatus === TravelerStatus.ACTIVE,
    ),
  );
  protected readonly isConfirmed = computed(
    () => this.listed().invitedTravelerStatus === InvitedTravelerStatus.CONFIRMED,
  );
  protected readonly isPending = computed(
    () => this.listed().invitedTravelerStatus === InvitedTravelerStatus.PENDING,
  );
  protected readonly name = computed(() => `${this.traveler().firstName} ${this.traveler().lastName}`);
  protected readonly fullName = computed(() =>
    this.isConfirmed() ? `${this.name()} (${this.listed().email_invitation})` : this.name(),
  );

  protected readonly form = inject(NonNullableFormBuilder).group({
    email: ['', [Validators.required, CustomValidators.email]],
  });
  /** The ids of those for whom the traveler may book. */
  protected readonly bookable = linkedSignal(() =>
    (this.traveler().bookableEligibleTravelers ?? [])
      .filter(({ status }) => status === BookableTravelerStatus.ENABLED)
      .map(({ eligibleTravelerId }) => String(eligibleTravelerId)),
  );
  private readonly email = controlValue(() => this.form.controls.email);
  /**
   * The address of the last invitation sent from here. Typing another one makes `isInvited` false,
   * and the next submit invites again.
   */
  private readonly invitedEmail = signal('');
  /** The invitation has gone out just now, and it isn't saved for whom they may book. */
  protected readonly isInvited = computed(() => !!this.email() && this.email() === this.invitedEmail());

  /**
   * Changes only the selection on the screen; nothing is sent before `link` runs. As `bookable` is
   * linked to the record, a new `traveler` input replaces the selection with what that record
   * holds.
   */
  protected choose(id: string, isChosen: boolean): void {
    this.bookable.update((ids) => (isChosen ? [...ids, id] : ids.filter((other) => other !== id)));
  }

  /**
   * Age comes before the form: somebody too young gets the alert even if the address is also
   * wrong. `finish` runs only when both the invitation and the link have succeeded.
   */
  protected async giveAccess(): Promise<void> {
    if (!isGrownUp(this.traveler().birthDate)) {
      await this.alertHelper.present({
        header: this.translate.instant(_('eligible_traveler.submit_title')),
        message: this.translate.instant(_('eligible_traveler.invite.age_validation')),
      });
    } else if (this.form.invalid) showMistakes(this.form, this.element);
    else if (await this.list().change(() => this.invite(this.form.getRawValue().email)))
      this.finish(_('eligible_traveler.invite.success_message'));
  }

  /**
   * Ends with a toast alone: `done` isn't emitted, so the member can go on changing the selection.
   */
  protected async updateAccess(): Promise<void> {
    if (await this.list().change(() => this.link()))
      this.toast(_('profile.flight_access.success_update_access'));
  }

  protected async removeAccess(): Promise<void> {
    const isSure = await this.alertHelper.isSure({
      header: _('confirmation_modal.title'),
      message: _('eligible_traveler.remove_access_confirm_message'),
      values: { name: this.name() },
      no: _('no'),
      yes: _('yes'),
    });
    if (!isSure) return;
    const { id = '', employeeId = '' } = this.traveler();
    const request = this.profileService.removeAccessEligibleTraveler(id, employeeId);
    // Asked when an answer was lost or an earlier outcome is still in doubt. It needs no argument,
    // because `listed` already follows the list that was just read again.
    const isRemoved = () => this.listed().invitedTravelerStatus === InvitedTravelerStatus.DELETED;
    if (await this.list().change(() => this.list().attempt([request], isRemoved)))
      this.finish(_('eligible_traveler.invite.success_remove_access'));
  }

  private async invite(email: string): Promise<ChangeEnd> {
    // If the invitation went out but the link failed, submitting again with the same address goes
    // straight to the link, without a second invitation.
    if (!this.isInvited()) {
      const { id = '', employeeId = '' } = this.traveler();
      const params = { eligibleId: id, employeeId, email };
      const request = this.profileService.giveAccessEligibleTraveler(params);
      // Tests a record, unlike the signal of the same name, which compares what is in the form
      // with what was sent.
      const isInvited = ({ invitedTravelerStatus, email_invitation }: EligibleTraveler) =>
        invitedTravelerStatus === InvitedTravelerStatus.PENDING && email_invitation === email;
      // A second invitation to the same address leaves no trace.
      const isNew = !isInvited(this.traveler());
      // If the same address was already pending before the request, finding it in the list proves
      // nothing. `isNew` is then false, and a lost answer ends as a failure.
      const end = await this.list().attempt([request], () => isNew && isInvited(this.listed()));
      // Covers both a failure and the end of the session; in neither case may the link be sent.
      if (end !== true) return end;
      // Set only after success and before the link, which is what lets a retry skip the
      // invitation.
      this.invitedEmail.set(email);
    }
    const end = await this.link();
    // A failure gets its own text below, since the invitation did go out and only the link is
    // lacking.
    if (!end || end === true) return end;
    const text = _('eligible_traveler.invite.not_linked');
    return { reason: this.translate.instant(text, { name: this.name() }) };
  }

  /** Says for whom the traveler may book. */
  private link(): Promise<ChangeEnd> {
    // Filtering `others` drops chosen ids that are no longer active and sends doubles once: with
    // '2' and '3' chosen and only 2 active, the request carries [2]. The ids are strings in the
    // records and numbers in this request.
    const { id, employeeId } = this.traveler();
    const params = {
      bookerId: Number(id),
      eligibleTravelers: this.others()
        .filter((other) => this.bookable().includes(other.id!))
        .map((other) => Number(other.id)),
      employeeId: Number(employeeId),
    };
    // Goes without an `isDone`, so a lost answer is reported as an unknown outcome.
    return this.list().attempt([this.profileService.updateAccessEligibleTraveler(params)]);
  }

  private toast(message: string): void {
    void this.alertHelper.presentToast(this.translate.instant(message), '', '', 2500);
  }

  private finish(message: string): void {
    this.toast(message);
    this.done.emit();
  }
}

/**
 * A missing date becomes undefined, which dayjs reads as now: the difference is 0 and the answer
 * no. `diff` counts completed years, so the day before the 18th birthday gives 17 and the birthday
 * itself 18.
 */
const isGrownUp = (birthDate?: string) => dayjs().diff(birthDate || undefined, 'year') >= 18;
