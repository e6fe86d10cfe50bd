/*
 * Lists the parts of a booking's price and the total beneath them. The parent passes in fares
 * whose total is already worked out, so nothing is added up here; amounts are just filtered and
 * formatted in the given currency.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { plainMoney } from '@app/core/i18n/money';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { fareNames } from '../booking-page.model';
import { Fares } from '../fares';

/** What the sum of a booking consists of. */
@Component({
  selector: 'pricing-details',
  imports: [DialogueHeaderComponent, PAGE_PARTS, TranslatePipe],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset">
      <dl class="facts">
        @for (name of charged(); track name) {
          <div>
            <dt>{{ name | translate }}</dt>
            <dd>{{ plainMoney(fares()[name], currency()) }}</dd>
          </div>
        }
      </dl>
      <p class="sum">
        <span>{{ 'grand_total' | translate }}</span>
        <b>{{ plainMoney(fares().total, currency()) }}</b>
      </p>
    </ion-content>
  `,
})
export class FlightPricingDetailsComponent {
  readonly fares = input.required<Fares>();
  readonly currency = input.required<string>();

  /**
   * Keeps the order of fareNames. A part of 0 gets no row, so fares that are all 0 show the total
   * alone.
   */
  protected readonly charged = computed(() => fareNames.filter((name) => this.fares()[name] > 0));
  /**
   * A template sees the members of its class and not the imports, hence this field.
   */
  protected readonly plainMoney = plainMoney;
}
