/*
 * Turns the raw amounts of a stay into price text for a compact card. Two computed signals let
 * shownAmount choose between the plain number and the one with credits, then pass the choice
 * through price, which adds the currency. They follow their inputs, so a change of applyCredits or
 * currency renews both texts.
 */
import { LowerCasePipe, PercentPipe } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';
import { money } from '@app/core/i18n/money';
import { shownAmount } from './shown-amount';

/** What a stay costs, at the foot of a slim card. */
@Component({
  selector: 'hotel-pricing-slim',
  imports: [IonSkeletonText, LowerCasePipe, PercentPipe, TranslatePipe],
  templateUrl: './hotel-pricing-slim.component.html',
  styleUrl: './hotel-pricing-slim.component.scss',
})
export class HotelPricingSlimComponent {
  /** A night. */
  readonly displayRate = input<number>();
  readonly displayRateWithCredits = input<number>();
  /** The stay. */
  readonly total = input<number>();
  readonly totalWithCredits = input<number>();
  readonly applyCredits = input(false);
  /** 0.23 is 23 percent. */
  readonly percentOff = input<number | null>();
  readonly currency = input('USD');
  /** The price of a night is known. */
  readonly loading = input(false);

  /**
   * With applyCredits on, 120 a night and 20 with credits give 20. Where the second is undefined,
   * 120 stays.
   */
  protected readonly shownRate = computed(() =>
    this.price(shownAmount(this.applyCredits(), this.displayRate(), this.displayRateWithCredits())),
  );
  protected readonly shownTotal = computed(() =>
    this.price(shownAmount(this.applyCredits(), this.total(), this.totalWithCredits())),
  );

  /**
   * The amount may be undefined, since neither rate nor total is a required input.
   */
  private price(amount?: number): string {
    return money(amount, this.currency());
  }
}
