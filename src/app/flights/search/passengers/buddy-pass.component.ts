/*
 * Puts the passengers of one section into a dialogue that edits the search form directly. A copy
 * of the special passengers is made at the start; closing with 'kept' leaves the edits in place,
 * while leaving without it rebuilds the rows from the copy.
 */
import { Component, input, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { followControl } from '@app/core/forms/control-value';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { SpecialPassenger, SpecialPassengersConfig, SpecialPassengerSection } from '../flight-search.model';
import { newSpecialPassenger, SearchForm } from '../search-form';
import { SpecialPassengersComponent } from './special-passengers.component';

/** The dialogue for the passengers of one section, such as buddies. They change at once; "Cancel" takes all back. */
@Component({
  selector: 'orvo-buddy-pass',
  imports: [DialogueHeaderComponent, PAGE_PARTS, SpecialPassengersComponent, TranslatePipe],
  template: `
    <orvo-dialogue-header>
      <ion-button (click)="dismiss()">{{ 'cancel' | translate }}</ion-button>
    </orvo-dialogue-header>
    <ion-content class="inset">
      <orvo-special-passengers
        [parentForm]="form()"
        [specialPassenger]="specialPassenger()"
        [specialPassengersConfig]="specialPassengersConfig()"
      />
    </ion-content>
    <ion-footer>
      <ion-button expand="block" [disabled]="isUnfinished()" (click)="dismiss('kept')">
        {{ 'select_passengers' | translate }}
      </ion-button>
    </ion-footer>
  `,
})
export class BuddyPassComponent implements OnInit {
  readonly form = input.required<SearchForm>();
  readonly specialPassenger = input.required<SpecialPassengerSection>();
  readonly specialPassengersConfig = input<SpecialPassengersConfig>();

  /**
   * Looks at the whole array, so an unfinished row of another section disables the button as well.
   */
  protected readonly isUnfinished = followControl(
    () => this.form().controls.special_passengers,
    ({ invalid }) => invalid,
  );
  private before: SpecialPassenger[] = [];

  readonly dismiss = dismissal<'kept' | 'taken back'>(() => {
    const { special_passengers } = this.form().controls;
    // Rows may have been added or removed, and a form array refuses to set a list of another
    // length. So it is emptied and built anew: with one passenger before and three now, one is
    // left. The rows are new controls with the old values.
    special_passengers.clear();
    for (const passenger of this.before) special_passengers.push(newSpecialPassenger(passenger));
    return 'taken back';
  });

  ngOnInit(): void {
    // Required inputs cannot be read in the constructor yet. The raw value includes disabled
    // controls and stays as it is when the rows change.
    this.before = this.form().controls.special_passengers.getRawValue();
  }
}
