/*
 * Collects a name, an address and a room, checks them, and closes the dialogue with an invitation.
 * The inputs fill the form once in ngOnInit; from then on the form holds the values, and submit
 * turns them into the invitation. A second way out is pickContact, which closes with somebody of
 * the phone and takes just the room from the form, so the rules of name and address play no part
 * there. With coTraveler set, the same form changes an invitation instead of making one.
 */
import { Component, computed, ElementRef, inject, input, OnInit } from '@angular/core';
import { AbstractControl, NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { showMistakes } from '@app/core/forms/show-mistakes';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { ContactsService } from '@app/core/phone/contacts.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { CoTravelerInvitation } from '@app/core/store/shared/co-travelers/co-traveler.model';
import { AvatarComponent } from '@app/core/widgets/avatar.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { fullNameRule, plainName } from '../full-name';
import { invitedEmailRule } from '../invited-email';
import { AvailableRoom } from './available-rooms';

/** Asks who travels along, and in which room. It closes with the invitation. */
@Component({
  selector: 'co-traveler-form',
  imports: [
    AvatarComponent,
    DialogueHeaderComponent,
    IonRadio,
    IonRadioGroup,
    PAGE_PARTS,
    ReactiveFormsModule,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './co-traveler-form.component.html',
  styleUrl: './co-traveler-form.component.scss',
})
export class CoTravelerFormComponent implements OnInit {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly dialogues = inject(DialogueService);
  private readonly hasContacts = inject(ContactsService).isAvailable;

  /** Whose details these are; nobody's yet without it. */
  readonly coTraveler = input<CoTravelerInvitation>();
  /** Behind the letter of that person. */
  readonly colour = input('');
  /** Who else is invited. */
  readonly others = input<Pick<CoTravelerInvitation, 'email'>[]>([]);
  readonly availableRooms = input.required<AvailableRoom[]>();
  /** The stay is not booked yet. */
  readonly fromCheckout = input(false);

  readonly dismiss = dismissal<CoTravelerInvitation>();

  /** An invitation goes out at once, and its link by the phone. */
  protected readonly takesContacts = computed(
    () => this.hasContacts && !this.fromCheckout() && !this.coTraveler(),
  );

  /**
   * The input others must be declared above: the validators run once while the controls are made,
   * when it still has its default. invitedEmailRule injects, so it is called here and not later.
   */
  protected readonly form = inject(NonNullableFormBuilder).group({
    fullName: ['', fullNameRule],
    email: [
      '',
      [
        Validators.required,
        invitedEmailRule(),
        CustomValidators.email,
        (email: AbstractControl) => this.duplicateRule(email),
      ],
    ],
    room: 0,
  });

  /**
   * The inputs are not set yet when the fields are made, so the values come in here. The reset
   * runs the validators again, now with the real others.
   */
  ngOnInit(): void {
    // The first free room is looked up if the person brings none, and then the list must not be
    // empty.
    const { fullName, email, room = this.availableRooms()[0].order } = this.coTraveler() ?? {};
    // Undefined sets a control back to its initial '', so a new invitation starts blank.
    this.form.reset({ fullName, email, room });
  }

  protected submit(): void {
    if (this.form.invalid) return showMistakes(this.form, this.element);
    const { email, room, ...typed } = this.form.getRawValue();
    // The rule checked a tidied copy, while the control still holds what was typed: a blank at the
    // end or a curved apostrophe goes here.
    const fullName = plainName(typed.fullName);
    void this.dismiss({ fullName, email, room, description: email, alias: fullName, type: 'email' });
    if (this.coTraveler()) {
      void this.alertHelper.presentToast(this.translate.instant(_('successesfully_updated')));
    }
  }

  protected async pickContact(): Promise<void> {
    const contact = await this.dialogues.open(
      import('../contacts/contact-list.component').then((m) => m.ContactListComponent),
      { heading: _('contact_list.title'), id: 'contactList' },
    );
    // Closed without a choice: the form stays open as it was.
    if (!contact) return;
    const { id: contactId, name: alias, number: description } = contact;
    void this.dismiss({ description, alias, type: 'PHONE', room: this.form.controls.room.value, contactId });
  }

  /**
   * The comparison is exact, case included. When an invitation is changed, others must leave it
   * out, or its own address would be refused.
   */
  private duplicateRule({ value }: AbstractControl<string>) {
    const isInvited = this.others().some(({ email }) => email === value);
    return isInvited ? { errorMessageKey: _('co-travelers.duplicate_email_error') } : null;
  }
}
