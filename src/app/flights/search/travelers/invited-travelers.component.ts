/*
 * Finds the invited traveler who is signed in among the eligible travelers and offers the rest as
 * company. Both lists derive from the passengers input and the store, and follow either when it
 * changes. If the traveler is not found, the choice gives way to the error of the passengers
 * control.
 */
import { Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { selectInvitedTravelerInfo } from '@app/core/store/auth/auth.selectors';
import { SearchFormPassengers } from '../flight-search.model';
import { SearchForm } from '../search-form';
import { TravelerChoiceComponent } from './traveler-choice.component';

/** Who travels when a friend or relative of an employee searches. The employee may come along. */
@Component({
  selector: 'invited-travelers',
  imports: [FieldErrorComponent, TravelerChoiceComponent],
  template: `
    @if (userTraveler(); as traveler) {
      <orvo-traveler-choice [form]="form()" [traveler]="traveler" [eligibleTravelers]="others()" />
    } @else {
      <orvo-field-error label="error" [control]="form().controls.passengers" />
    }
  `,
  styles: ':host { display: block }',
  host: { class: 'block' },
})
export class InvitedTravelersComponent {
  readonly form = input.required<SearchForm>();
  readonly passengers = input.required<SearchFormPassengers>();

  private readonly invitedTravelerInfo = inject(Store).selectSignal(selectInvitedTravelerInfo);
  protected readonly userTraveler = computed(() => {
    const id = this.invitedTravelerInfo()?.invitedTravelerSelected.eligibleTravelerId;
    // Compared as text, so that the number 8 and the string '8' are the same id.
    return this.passengers().elegibleTravelers.find(({ passengerId }) => String(passengerId) === String(id));
  });
  protected readonly others = computed(() => {
    const { employee, elegibleTravelers } = this.passengers();
    // The employee comes first. Comparing objects is enough to leave out the user, who was found
    // in this very array.
    return [employee, ...elegibleTravelers.filter((traveler) => traveler !== this.userTraveler())];
  });
}
