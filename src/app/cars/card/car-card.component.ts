/*
 * Shows a car with its picture, its prices and a mark for exclusive rates, and tells its parent
 * when it has been seen. What is displayed is computed from the two inputs and follows them when
 * they change. Apart from that, an observer watches the host element from construction until the
 * component is destroyed.
 */
import { Component, computed, DestroyRef, ElementRef, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Amount, Car, CarsMeta } from '@app/cars/results/car.model';
import { money } from '@app/core/i18n/money';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { carPicture } from './car-picture';
import { CarHelper } from './car.helper';

/** Borders may lie between two points of the screen. */
const WHOLE = 0.99;

/** One car of the results. */
@Component({
  selector: 'orvo-car-card',
  imports: [PictureDirective, TranslatePipe],
  templateUrl: './car-card.component.html',
  styleUrl: './car-card.component.scss',
})
export class CarCardComponent {
  private readonly carHelper = inject(CarHelper);

  readonly car = input.required<Car>();
  readonly meta = input.required<Pick<CarsMeta, 'currency_code'>>();

  readonly carSelected = output<Car>();
  /** Each time all of the card has come onto the screen. */
  readonly viewedCard = output<Car>();

  protected readonly picture = computed(() => carPicture(this.car().image));
  protected readonly isExclusiveRate = computed(() => this.carHelper.isExclusiveRate(this.car()));
  protected readonly dailyRate = computed(() => this.price(this.car().daily_rate_without_taxes_fees));
  protected readonly total = computed(() => this.price(this.car().rate_total));

  constructor() {
    // The browser calls back on crossing the threshold in either direction, so the share has to be
    // checked again: leaving the screen is no view. The callback runs after construction, when the
    // required car has been set, and reports the car shown at that moment.
    const sight = new IntersectionObserver(
      (entries) => {
        if (entries.some(({ intersectionRatio }) => intersectionRatio >= WHOLE))
          this.viewedCard.emit(this.car());
      },
      { threshold: WHOLE },
    );
    sight.observe(inject(ElementRef).nativeElement);
    inject(DestroyRef).onDestroy(() => sight.disconnect());
  }

  /**
   * Amounts come as numbers or as text, such as "41.6".
   */
  private price(amount: Amount): string {
    return money(Number(amount), this.meta().currency_code);
  }
}
