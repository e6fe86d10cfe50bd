/*
 * Lists the airlines that can be chosen for the reason, and below a search text also the known
 * airlines with a mark for those that are listable. Both lists are computed from the same text, so
 * typing narrows them together. The offered airlines come from the ReasonAirlines object passed
 * in, the full reference list and the member's own airline from the store. A choice leaves through
 * dismiss, while the explanation opens as a further dialogue on top.
 */
import { SlicePipe } from '@angular/common';
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForwardOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { selectAccountAirlineCode } from '@app/core/store/auth/auth.selectors';
import { Airline, findAirline } from '@app/core/store/shared/airlines/airline.model';
import { selectAirlines } from '@app/core/store/shared/shared.selectors';
import { AirlineMarkComponent } from '@app/core/widgets/airline-mark.component';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { ReasonAirlines } from './reason-airlines';

const loadExplanation = () =>
  import('../contracts/contracts-explanation.component').then((m) => m.ContractsExplanationPageComponent);

/**
 * Cuts the name at the first bracket: 'North Air (Regional)' becomes 'North Air'. A name without
 * brackets is merely trimmed.
 */
const nameOf = ({ name }: Airline) => name.split('(')[0].trim();

/** The airlines on which the member can list, and why the others are none. */
@Component({
  selector: 'transporting-airlines',
  imports: [
    AirlineMarkComponent,
    DialogueHeaderComponent,
    IonSearchbar,
    IonSpinner,
    NoContentComponent,
    PAGE_PARTS,
    SlicePipe,
    TranslatePipe,
  ],
  templateUrl: './transporting-airlines.component.html',
  styleUrl: './transporting-airlines.component.scss',
})
export class TransportingAirlinesComponent {
  private readonly store = inject(Store);
  private readonly dialogues = inject(DialogueService);
  private readonly reference = this.store.selectSignal(selectAirlines);
  private readonly airlineCode = this.store.selectSignal(selectAccountAirlineCode);

  /** They may still be on their way. */
  readonly airlines = input.required<ReasonAirlines>();
  /** What the reason for travel is called. */
  readonly reason = input<string>();
  /** The code of the chosen one. */
  readonly dismiss = dismissal<string>();

  protected readonly text = signal('');
  /**
   * Lowered once here, since both lists compare with names in lower case.
   */
  private readonly wanted = computed(() => this.text().toLowerCase());
  /**
   * Stays undefined while the airlines have not come, which keeps waiting apart from a search that
   * finds nothing.
   */
  protected readonly listable = computed(() =>
    this.airlines()
      .list()
      ?.filter(({ airlineName }) => airlineName.toLowerCase().includes(this.wanted())),
  );

  private readonly own = computed(() => findAirline(this.reference(), this.airlineCode()));
  /** Partners have agreements with all that there are. */
  protected readonly hasOthers = computed(() => this.own()?.partner === false);
  /**
   * Sorted apart from the search, so typing filters this list without sorting it again. The map
   * makes a new array, so the sort does not touch the one in the store. Codes are trimmed and put
   * in capitals for the comparison below.
   */
  private readonly byName = computed(() =>
    this.reference()
      .map((airline) => ({ ...airline, code: airline.code.trim().toUpperCase() }))
      .sort((one, other) => one.name.localeCompare(other.name)),
  );
  protected readonly others = computed(() => {
    // While the airlines are still undefined the set is empty, and no row counts as selectable.
    const listable = new Set(this.listable()?.map(({ airlineCode }) => airlineCode.toUpperCase()));
    // The search sees the full name, brackets included, though the row shows it shortened with the
    // code: 'North Air (Regional)' with the code ' na ' reads 'North Air (NA)' and is still found
    // by 'regional'.
    return this.byName()
      .filter(({ name }) => name.toLowerCase().includes(this.wanted()))
      .map((airline) => ({
        code: airline.code,
        name: `${nameOf(airline)} (${airline.code})`,
        isSelectable: listable.has(airline.code),
      }));
  });

  /** Hundreds of rows would hold up the dialogue: it opens with those that show. */
  protected readonly drawn = signal(16);

  constructor() {
    addIcons({ chevronForwardOutline });
    // Once the modal has finished its entrance the limit is lifted; Infinity as the end of a slice
    // takes in the whole list.
    inject(IonModalToken).addEventListener('ionModalDidPresent', () => this.drawn.set(Infinity));
    inject(BackgroundService).fetchAhead(loadExplanation);
  }

  /**
   * Without an argument it explains in general, with no particular airline selected.
   */
  protected async seeWhyCannotChoose(selectedAirline = ''): Promise<void> {
    const own = this.own();
    // If the member's own airline is not in the reference list, airlineName is undefined. The
    // dialogue only informs, so its result is not used.
    await this.dialogues.open(loadExplanation(), {
      id: 'modal',
      heading: _('flights.listable_airlines'),
      inputs: { airlineName: own && nameOf(own).toUpperCase(), selectedAirline },
    });
  }
}
