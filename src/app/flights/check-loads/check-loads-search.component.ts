import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { controlValue } from '@app/core/forms/control-value';
import { PickListComponent } from '@app/core/forms/pick-list.component';
import { OwnRequest } from '@app/core/store/own-request';
import * as FlightSearchFormActions from '@app/flights/search/flight-search-form.actions';
import { LegsComponent } from '@app/flights/search/legs/legs.component';
import { SearchForm } from '@app/flights/search/search-form';

/** Asks for a way, a day and an airline. */
@Component({
  selector: 'orvo-check-loads-search',
  imports: [LegsComponent, PickListComponent, TranslatePipe],
  template: `
    <p>{{ 'flights.check_loads.description' | translate }}</p>
    <legs toolKey="check_loads" [form]="form()" [settings]="formData()?.config" />
    <orvo-pick-list
      label="flights.select_airline"
      [choices]="airlines()"
      [value]="airline()"
      (picked)="form().controls.transporting_airline.setValue([$event])"
    />
  `,
})
export class CheckLoadsSearchComponent {
  readonly form = input.required<SearchForm>();

  private readonly request = new OwnRequest(
    FlightSearchFormActions.loadFlightSearchFormSuccess,
    FlightSearchFormActions.loadFlightSearchFormFailure,
  );
  protected readonly formData = computed(() => this.request.answer()?.searchFormData);
  protected readonly airlines = computed(() =>
    (this.formData()?.transportingAirlines ?? []).map((airline) =>
      typeof airline === 'string'
        ? { value: airline, label: airline }
        : { value: airline.airlineCode, label: airline.airlineName },
    ),
  );
  private readonly chosen = controlValue(() => this.form().controls.transporting_airline);
  protected readonly airline = computed(() => this.chosen()[0]);

  constructor() {
    this.request.send(FlightSearchFormActions.loadFlightSearchForm({ toolkey: 'check_loads' }));
  }
}
