import { Component, input } from '@angular/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { HotelSearchFormComponent } from './hotel-search-form.component';
import { HotelSearchFormValue } from './hotel-search-form.model';

/** The dialogue in which the member changes a search without starting over. It closes with the new one. */
@Component({
  selector: 'modify-search',
  imports: [DialogueHeaderComponent, HotelSearchFormComponent],
  template: `
    <orvo-dialogue-header />
    <orvo-hotel-search-form [formValues]="formValues()" (searchHotels)="dismiss($event)" />
  `,
})
export class ModifySearchComponent {
  readonly formValues = input<Partial<HotelSearchFormValue>>({});
  readonly showDestination = input(true);
  readonly showDemandCalendar = input(false);

  readonly dismiss = dismissal<HotelSearchFormValue>();
}
