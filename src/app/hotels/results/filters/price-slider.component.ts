import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { IonRange } from '@ionic/angular/ion-range';
import { TranslatePipe } from '@ngx-translate/core';
import { money } from '@app/core/i18n/money';
import { PriceFilter, PriceRange } from './price-filter';
import { PriceHistogramComponent } from './price-histogram.component';

/** Two knobs under the prices of all hotels, each with its amount. */
@Component({
  selector: 'orvo-price-slider',
  imports: [IonRange, PriceHistogramComponent, TranslatePipe],
  template: `
    @if (filter().buckets.length) {
      <price-histogram [prices]="filter().buckets" [highest]="filter().highest" [chosen]="shown()" />
    }
    <ion-range
      dualKnobs
      pin
      [attr.aria-label]="'price' | translate"
      [class.close]="isClose()"
      [max]="filter().highest"
      [pinFormatter]="amountOf"
      [value]="shown()"
      (ionKnobMoveStart)="taken.emit()"
      (ionInput)="shown.set(rangeOf($event))"
      (ionChange)="released.emit(rangeOf($event))"
    />
  `,
  styleUrl: './price-slider.component.scss',
  host: { '[style.--amount.ch]': 'amountLength()' },
})
export class PriceSliderComponent {
  readonly filter = input.required<PriceFilter>();
  readonly currency = input.required<string>();
  readonly knobs = input.required<PriceRange>();
  /** The member begins to move a knob. */
  readonly taken = output();
  readonly released = output<PriceRange>();

  /** Also while a knob moves. */
  protected readonly shown = linkedSignal(() => this.knobs());
  protected readonly amountOf = (price: number) => money(price, this.currency());
  protected readonly amountLength = computed(() => this.amountOf(this.filter().highest).length);
  /** The amounts would cover each other. A letter takes about 3 % of a phone's slider. */
  protected readonly isClose = computed(() => {
    const { lower, upper } = this.shown();
    return (upper - lower) / this.filter().highest < 0.03 * this.amountLength();
  });

  protected readonly rangeOf = ({ detail }: CustomEvent) => detail.value as PriceRange;
}
