/*
 * Lets the member insure travelers during a checkout, and keeps their list in step with the parent
 * through a model. Ticking the box opens the traveler form, and its result goes into the list;
 * unticking empties the list. When the parent forces a check, the card first asks for a yes or no,
 * and a yes leads down the same path as a tick. Adding, editing and removing all end in `insure`,
 * which writes the new list.
 */
import {
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  model,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { umbrellaOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { money } from '@app/core/i18n/money';
import { InsuranceTraveler } from '../hotel-booking.model';
import { TravelersListComponent } from './travelers-list.component';

/**
 * Used both to fetch ahead and to open the form. The module is loaded once, so the second use
 * finds it there.
 */
const loadTravelerForm = () => import('./traveler-form.component').then((m) => m.TravelerFormComponent);

/** The step of a checkout that offers travel protection, with those who get it. */
@Component({
  selector: 'orvo-trip-insurance-card',
  imports: [IonCheckbox, IonIcon, IonSkeletonText, TranslatePipe, TravelersListComponent],
  templateUrl: './trip-insurance-card.component.html',
  styleUrl: './trip-insurance-card.component.scss',
})
export class TripInsuranceCardComponent {
  private readonly dialogues = inject(DialogueService);
  private readonly destroyRef = inject(DestroyRef);

  /** For each traveler. Nothing until it is known. */
  readonly price = input<number>();
  /** The insurer's own. */
  readonly priceUSD = input<number>();
  readonly currency = input('USD');
  readonly travelers = model<InsuranceTraveler[]>([]);
  /** Turned on, it has the member say yes or no. */
  readonly forceCheck = input(false);

  readonly insuranceOpened = output();

  private readonly checkbox = viewChild(IonCheckbox, { read: ElementRef<HTMLElement> });
  /** Also while the first traveler is being entered. */
  protected readonly isChecked = linkedSignal(() => this.travelers().length > 0);
  /**
   * The effect below depends on this boolean alone, so a price that changes from 24.5 to 25 does
   * not ask again.
   */
  private readonly mustDecide = computed(() => this.forceCheck() && this.price() !== undefined);
  protected readonly money = money;

  constructor() {
    addIcons({ umbrellaOutline });
    inject(BackgroundService).fetchAhead(loadTravelerForm);
    effect(() => {
      // Untracked, so that signals read while asking do not become reasons to ask once more.
      if (this.mustDecide()) untracked(() => void this.askForDecision());
    });
  }

  /**
   * A second tap while the first form is open counts as unticking, yet a traveler entered there is
   * still added.
   */
  protected toggle(): void {
    if (this.isChecked()) this.travelers.set([]);
    else this.open();
  }

  protected async add(): Promise<void> {
    const added = await this.ask();
    // Reads the list after the form has closed, so changes made meanwhile are kept. It is set even
    // when nobody was added: the new array makes `isChecked` compute again, which unticks a box
    // without travelers.
    this.insure([...this.travelers(), ...(added ? [added] : [])]);
  }

  protected async edit(traveler: InsuranceTraveler): Promise<void> {
    // A form closed without a result gives the same traveler back.
    const edited = (await this.ask(traveler)) ?? traveler;
    // Finds the traveler by identity, so the list must still hold the very object that was passed
    // in.
    this.insure(this.travelers().map((other) => (other === traveler ? edited : other)));
  }

  protected remove(traveler: InsuranceTraveler): void {
    this.insure(this.travelers().filter((other) => other !== traveler));
    // The button that had it goes with the traveler.
    this.checkbox()?.nativeElement.focus();
  }

  private open(): void {
    // Set by hand, as the list is still empty while the form is open.
    this.isChecked.set(true);
    this.insuranceOpened.emit();
    void this.add();
  }

  private async askForDecision(): Promise<void> {
    this.insuranceOpened.emit();
    const isWanted = await this.dialogues.open(
      import('@app/payments/insurance/insurance-force-confirmation.component').then(
        (m) => m.InsuranceForceConfirmationComponent,
      ),
      { heading: _('trip_insurance'), inputs: { price: money(this.priceUSD(), 'USD', 2) } },
    );
    // A no and a closed dialogue are alike here: the list stays as it is.
    if (isWanted) this.open();
  }

  private ask(traveler?: InsuranceTraveler): Promise<InsuranceTraveler | undefined> {
    return this.dialogues.open(loadTravelerForm(), {
      heading: _('add_traveler'),
      inputs: { traveler, travelers: this.travelers(), price: this.priceUSD() },
    });
  }

  private insure(travelers: InsuranceTraveler[]): void {
    // The end of the session closes the form too.
    if (!this.destroyRef.destroyed) this.travelers.set(travelers);
  }
}
