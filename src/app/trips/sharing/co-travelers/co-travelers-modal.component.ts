/*
 * Keeps the list of invited people while the dialogue is open, and gives it back on closing.
 * Adding, editing and removing each ask first and change the list afterwards; without a positive
 * answer it stays as it was. The free rooms are counted anew from the list. People are told apart
 * by object identity, so the methods must be given the very objects of the list.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { _, TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { CoTravelerInvitation } from '@app/core/store/shared/co-travelers/co-traveler.model';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { availableRooms } from './available-rooms';
import { CoTravelerFormComponent } from './co-traveler-form.component';
import { avatarColour, CoTravelerComponent } from './co-traveler.component';

/** Who travels along on a stay that is not booked yet. It hands their invitations back however it is closed. */
@Component({
  selector: 'co-travelers',
  imports: [CoTravelerComponent, DialogueHeaderComponent, NoContentComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './co-travelers-modal.component.html',
  styleUrl: './co-travelers-modal.component.scss',
})
export class CoTravelersModalComponent {
  private readonly dialogues = inject(DialogueService);
  private readonly alertHelper = inject(AlertHelper);

  readonly newCoTravelers = input<CoTravelerInvitation[]>([]);
  /** Those of the search: see `parseGuestsParam`. */
  readonly guests = input.required<string>();

  /**
   * A list that can be written: changes stay here and leave the input as it is, but a new input
   * value would replace them.
   */
  protected readonly coTravelers = linkedSignal(() => this.newCoTravelers());
  protected readonly canAdd = computed(() => availableRooms(this.guests(), this.coTravelers()).length > 0);

  /**
   * The list is read when the function is called, so the latest changes are in it.
   */
  readonly dismiss = dismissal(() => ({ newCoTravelers: this.coTravelers() }));

  protected colourOf(person: CoTravelerInvitation): string {
    // The colour goes by position, so those behind a removed person move up by one colour.
    return avatarColour(this.coTravelers().indexOf(person));
  }

  protected async add(): Promise<void> {
    const added = await this.ask(this.coTravelers());
    // A new array, since a signal does not notice a change within the old one.
    if (added) this.coTravelers.update((all) => [...all, added]);
  }

  protected async edit(person: CoTravelerInvitation): Promise<void> {
    // With the person left out, their own place counts as free and their own address as unused.
    const edited = await this.ask(this.without(person), {
      coTraveler: person,
      colour: this.colourOf(person),
    });
    // The edited invitation takes the index of the old one, and with it the colour.
    if (edited) this.coTravelers.update((all) => all.map((other) => (other === person ? edited : other)));
  }

  protected async remove(person: CoTravelerInvitation): Promise<void> {
    const isSure = await this.alertHelper.isSure({
      header: _('co-travelers.remove_title'),
      message: _('co-travelers.remove_text'),
      no: _('cancel'),
      yes: _('confirm'),
    });
    // Worked out after the answer, from the list as it is then.
    if (isSure) this.coTravelers.set(this.without(person));
  }

  private without(person: CoTravelerInvitation): CoTravelerInvitation[] {
    return this.coTravelers().filter((other) => other !== person);
  }

  /**
   * The rooms are counted from others, not from the whole list. For '2|1' with both places taken,
   * changing who is in room 1 offers room 1 with 1 place.
   */
  private ask(
    others: CoTravelerInvitation[],
    known: { coTraveler?: CoTravelerInvitation; colour?: string } = {},
  ): Promise<CoTravelerInvitation | undefined> {
    // Setting fromCheckout turns off the form's way to the phone contacts.
    const inputs = {
      ...known,
      others,
      availableRooms: availableRooms(this.guests(), others),
      fromCheckout: true,
    };
    return this.dialogues.open(CoTravelerFormComponent, {
      heading: _('co-travelers.title_2'),
      id: 'coTravelerForm',
      inputs,
    });
  }
}
