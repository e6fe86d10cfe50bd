/*
 * Lets the member tick several airlines or pick a single one whose fares the reservation system
 * prices. One list of codes, `selected`, holds both kinds of choice; the ticks, the single
 * airline, the row for all and the confirm button are derived from it. Each change goes through
 * `select`, which replaces the whole list, so the two kinds exclude each other. The search text
 * narrows only what is shown, not what is selected.
 */
import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { airplaneOutline } from 'ionicons/icons';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { AirlineMarkComponent } from '@app/core/widgets/airline-mark.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { FlightSearchForm } from '@app/flights/search/flight-search.model';
import { AirlineOffer } from './airline-offer';

/** Several airlines, or one of those that can't be mixed with others. */
@Component({
  selector: 'choose-airline',
  imports: [
    AirlineMarkComponent,
    DialogueHeaderComponent,
    IonCheckbox,
    IonItem,
    IonList,
    IonRadio,
    IonRadioGroup,
    IonSearchbar,
    PAGE_PARTS,
    TranslatePipe,
  ],
  templateUrl: './choose-airline.component.html',
  styleUrl: './choose-airline.component.scss',
})
export class ChooseAirlineComponent {
  /**
   * A live object and no copy: airlines or prices that arrive while the dialogue is open still
   * change the lists.
   */
  readonly offer = input.required<AirlineOffer>();
  readonly chosen = input<FlightSearchForm['transporting_airline']>('');
  readonly dismiss = dismissal<{ selectedAirlines: string[] }>();

  private readonly isPricedInCrs = (code: string) => this.offer().pricedInCrs().includes(code);
  /** That of the member first. */
  private readonly airlines = computed(() => {
    // If the member's own airline isn't on offer, nothing moves and the order by name stays.
    const own = this.offer().own()?.airlineCode;
    const isOwn = ({ airlineCode }: { airlineCode: string }) => airlineCode === own;
    const airlines = this.offer().airlines();
    return [...airlines.filter(isOwn), ...airlines.filter((airline) => !isOwn(airline))];
  });
  /**
   * Those that can be mixed, in the order shown; ticks and the row for all count these alone.
   */
  private readonly others = computed(() =>
    this.airlines()
      .map(({ airlineCode }) => airlineCode)
      .filter((code) => !this.isPricedInCrs(code)),
  );

  protected readonly text = signal('');
  protected readonly filteringAirlines = computed(() => !!this.text());
  protected readonly groups = computed(() => {
    const wanted = this.text().toLowerCase();
    const own = this.offer().own()?.airlineCode ?? '';
    // The group of the member's own airline comes first, but only if that airline is on offer. For
    // NV with DL priced in the CRS, the mixable group leads; if NV is priced there, its group
    // does.
    const startsWithCrs = this.isPricedInCrs(own) && this.airlines()[0]?.airlineCode === own;
    return [startsWithCrs, !startsWithCrs].map((pricingInCRS) => ({
      pricingInCRS,
      filteredAirlines: this.airlines().filter(
        ({ airlineCode, airlineName }) =>
          this.isPricedInCrs(airlineCode) === pricingInCRS && airlineName.toLowerCase().includes(wanted),
      ),
    }));
  });
  protected readonly noAirlinesFound = computed(() =>
    this.groups().every(({ filteredAirlines }) => !filteredAirlines.length),
  );

  /** Codes: one that stands alone, or any of the others. */
  private readonly selected = linkedSignal(() => [...this.chosen()]);
  /**
   * Reads the selection through `others`, so a code that is no longer on offer, or has come to be
   * priced in the CRS, loses its tick.
   */
  protected readonly ticked = computed(() => this.others().filter((code) => this.selected().includes(code)));
  protected readonly selectedAirline = computed(() => {
    // A priced airline counts only when it is the sole code; from ['DL', 'BW'] with DL priced,
    // just BW remains, as a tick.
    const [first, ...more] = this.selected();
    return first && !more.length && this.isPricedInCrs(first) ? first : null;
  });
  /** Until then nothing can be confirmed, and the row for all airlines is empty. */
  private readonly hasChanged = signal(false);
  protected readonly allAirlinesChecked = computed(
    () => this.hasChanged() && this.ticked().length === this.others().length,
  );
  /**
   * Some but not all are ticked, which the box shows as a dash of its own.
   */
  protected readonly isIndeterminate = computed(
    () => this.hasChanged() && !!this.ticked().length && !this.allAirlinesChecked(),
  );
  /**
   * What is confirmed: the single airline if there is one, else the ticks, as a list either way.
   */
  protected readonly selectedAirlines = computed(() => [this.selectedAirline() ?? this.ticked()].flat());
  protected readonly submitButtonDisabled = computed(
    () => !this.hasChanged() || !this.selectedAirlines().length,
  );

  constructor() {
    addIcons({ airplaneOutline });
  }

  protected tick(code: string, isTicked: boolean): void {
    // Built anew from `others`, so the codes keep the shown order and a single priced airline
    // drops out. With NV and TL ticked, unticking TL gives ['NV'].
    this.select(this.others().filter((other) => (other === code ? isTicked : this.ticked().includes(other))));
  }

  protected tickAll(): void {
    // Takes in airlines that the search text hides, too. From a partial selection it ticks all;
    // only a full one is emptied.
    this.select(this.allAirlinesChecked() ? [] : this.others());
  }

  protected select(codes: string[]): void {
    // Stays true from here on, even if the member returns to the codes they came with.
    this.hasChanged.set(true);
    this.selected.set(codes);
  }
}
