/*
 * Lists the seat options of a flight by cabin and reports the chosen one to the parent. The
 * options are derived from the flight, and the default choice and the cabins from the options, so
 * a new flight recomputes them. The parent hears of a choice once after the first render, then
 * after each call of `select`.
 */
import { NgTemplateOutlet } from '@angular/common';
import { afterNextRender, Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { money } from '@app/core/i18n/money';
import { Flight } from '@app/flights/card/flight.model';
import { FlightResultsService } from '@app/flights/tools/flight-results.service';
import { defaultOption, isForNobody, SeatOption, seatOptionsOf } from './seat-options';

export interface SeatSelection {
  value: SeatOption['classSuffix'];
  isAvailable: boolean;
}

/** The cabins of a flight and what they cost. Tells at once which seat it has chosen, then each that the member does. */
@Component({
  selector: 'orvo-flight-pricing',
  imports: [IonRadio, IonRadioGroup, NgTemplateOutlet, TranslatePipe],
  templateUrl: './flight-pricing.component.html',
  styleUrl: './flight-pricing.component.scss',
})
export class FlightPricingComponent {
  private readonly translate = inject(TranslateService);
  private readonly flightResultsService = inject(FlightResultsService);

  readonly flight = input.required<Flight>();
  readonly showPricing = input(false);
  readonly seatSelectionClicked = output<SeatSelection>();

  private readonly options = computed(() => seatOptionsOf(this.flight()));
  /**
   * Holds the default until `select` overwrites it, and falls back to the default when the options
   * are computed anew.
   */
  protected readonly selected = linkedSignal(() => defaultOption(this.options())?.classSuffix);
  protected readonly isForNobody = computed(() => isForNobody(this.flight()));

  protected readonly cabins = computed(() => {
    const { economy, firstClass } = this.options();
    // The first segment's airline decides the label for the whole flight, so there must be at
    // least one segment.
    const [{ airlineCode }] = this.flight().segments;
    const isCargo = this.flightResultsService.validateUseCargoText(airlineCode);
    return [
      { name: this.textOf(isCargo ? _('cabin') : _('economy')), options: economy.map(this.shown) },
      {
        name: `${this.textOf(_('flights.first'))}/${this.textOf(_('flights.business'))}`,
        options: firstClass.map(this.shown),
      },
    ].filter(({ options }) => options.length);
  });
  /** Few seats name their cabin themselves. */
  protected readonly groupByClass = computed(
    () => this.cabins().flatMap(({ options }) => options).length > 2,
  );

  constructor() {
    // A required input can't be read in the constructor, so the first announcement waits for the
    // render.
    afterNextRender(() => this.announce());
  }

  protected select(value: SeatOption['classSuffix']): void {
    this.selected.set(value);
    this.announce();
  }

  private announce(): void {
    const value = this.selected();
    // Without a default option nothing is emitted.
    if (value) this.seatSelectionClicked.emit({ value, isAvailable: true });
  }

  private textOf(key: string): string {
    return this.translate.instant(key);
  }

  /**
   * An arrow field, so that `map` can take it without losing `this`. A fare of "12.50" becomes
   * 12.5 and can get a price; one that isn't a number gets none. A discount or a program label
   * suppresses the price, yet a fare of 0 is free whatever `showPricing` says.
   */
  private readonly shown = (option: SeatOption) => {
    const { fare, discount, programLabel } = option;
    const amount = typeof fare === 'string' ? parseFloat(fare) : fare;
    const hasPrice = this.showPricing() && !discount && !programLabel && Number.isFinite(amount);
    return {
      ...option,
      price: hasPrice ? money(amount, 'USD', 2) : undefined,
      isFree: amount === 0,
    };
  };
}
