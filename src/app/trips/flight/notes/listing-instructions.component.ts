/*
 * Shows the mark of the airline above its text, which is put in as HTML. Elements that come by
 * `innerHTML` lack the attribute by which Angular scopes styles, so the styles reach them only
 * without encapsulation.
 */
import { Component, input, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AirlineMarkComponent } from '@app/core/widgets/airline-mark.component';

/** How an airline wants its stand-by passengers to behave, in its own words. */
@Component({
  selector: 'listing-instructions',
  imports: [AirlineMarkComponent, TranslatePipe],
  template: `
    <h2 class="flight-name">
      <orvo-airline-mark [code]="airlineCode()" />
      <b>{{ 'flex.listing_instructions' | translate }}</b>
    </h2>
    <div class="long-text" [innerHTML]="text()"></div>
  `,
  styleUrl: '../../../core/widgets/long-text.scss',
  encapsulation: ViewEncapsulation.None,
})
export class ListingInstructionsComponent {
  readonly airlineCode = input.required<string>();
  /**
   * HTML, from which Angular strips scripts as it binds it.
   */
  readonly text = input.required<string>();
}
