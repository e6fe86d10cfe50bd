/*
 * Wraps the hotel search form in a dialogue that closes with the edited search. The footer button
 * lies outside the form, so it calls `onSearchHotels` through the template reference; the form
 * then emits its value, and that event alone dismisses the dialogue. A click on the button
 * therefore closes nothing unless the form emits.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { HotelSearchFormComponent } from './hotel-search-form.component';
import { HotelSearchFormValue } from './hotel-search-form.model';

/** The dialogue in which the member changes a search without starting over. It closes with the new one. */
@Component({
  selector: 'modify-search',
  imports: [DialogueHeaderComponent, HotelSearchFormComponent, PAGE_PARTS, TranslatePipe],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset">
      <orvo-hotel-search-form
        #form
        [formValues]="formValues()"
        [showDestinationField]="showDestination()"
        [showCurrencySelector]="false"
        [showDemandCalendar]="showDemandCalendar()"
        submitLabel="update_search"
        (searchHotels)="dismiss($event)"
      />
    </ion-content>
    <ion-footer>
      <ion-button expand="block" (click)="form.onSearchHotels()">{{
        'update_search' | translate
      }}</ion-button>
    </ion-footer>
  `,
  styles: 'ion-content { --padding-bottom: 24px; }',
  host: { class: 'form-page' },
})
export class ModifySearchComponent {
  /**
   * May be partial or left out; the form is then handed an empty object.
   */
  readonly formValues = input<Partial<HotelSearchFormValue>>({});
  /**
   * Turned off where the destination is to stay as it is and only the other fields may change.
   */
  readonly showDestination = input(true);
  readonly showDemandCalendar = input(false);

  readonly dismiss = dismissal<HotelSearchFormValue>();
}
