/*
 * Turns a flight into named cabins with their seats, each seat with a price where one may be
 * shown. seatOptionsOf() finds the seats, shown adds the price, and cabins without a seat drop
 * out. The choice is not kept here: it comes in through selected, and a new one goes out through
 * seatSelectionClicked for the owner to take over.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { money } from '@app/core/i18n/money';
import { Flight } from '@app/flights/card/flight.model';
import { FlightResultsService } from '@app/flights/tools/flight-results.service';
import { isForNobody, SeatOption, seatOptionsOf } from './seat-options';

/** The cabins of a flight and what they cost, for the member to choose a seat. */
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
  readonly selected = input('');
  readonly seatSelectionClicked = output<SeatOption['classSuffix']>();

  protected readonly isForNobody = computed(() => isForNobody(this.flight()));

  protected readonly cabins = computed(() => {
    const { economy, firstClass } = seatOptionsOf(this.flight());
    // The first segment alone decides whether economy is called a cabin. There must be at least
    // one, as taking apart an empty list throws.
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

  private textOf(key: string): string {
    return this.translate.instant(key);
  }

  /**
   * An arrow function in a field keeps its `this` when map() calls it. It may stand below cabins,
   * because a computed runs only once it is read.
   */
  private readonly shown = (option: SeatOption) => {
    const { fare, discount, programLabel } = option;
    // A fare can be text: '80' becomes 80, while 'N/A' becomes NaN and so gets no price. A
    // discount or a program label also rules the price out. isFree looks at the amount alone and
    // can be true without a price.
    const amount = typeof fare === 'string' ? parseFloat(fare) : fare;
    const hasPrice = this.showPricing() && !discount && !programLabel && Number.isFinite(amount);
    return {
      ...option,
      price: hasPrice ? money(amount, 'USD', 2) : undefined,
      isFree: amount === 0,
    };
  };
}
