/*
 * Keeps the employee, the other passengers and the disclaimer of a listing in line with the
 * session, the travel reason and the airline. The form holds the state: signals read its controls,
 * and three effects write back to it when something outside changes. The employee comes from the
 * session until the member edits it in the dialogue; from then on the edit stands. Leaving the
 * leisure reasons removes the other passengers and sets the employee traveling again.
 */
import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle, closeCircle, peopleOutline, personOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { controlValue } from '@app/core/forms/control-value';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { selectAccountAirlineCode, selectUser, selectUserTools } from '@app/core/store/auth/auth.selectors';
import { StepComponent } from '@app/core/widgets/step.component';
import { FlightResultsService } from '@app/flights/tools/flight-results.service';
import { ListingEmployee, ListingFormConfig } from '../flight-search.model';
import { clearErrors, SearchForm } from '../search-form';
import { ListingSearchFormStrategy } from '../strategies/listing-search-form.strategy';
import { changedEmployee, employeeFields } from './employee-fields';

/**
 * The same loaders serve the early fetch and the dialogues, so an opened dialogue can use what was
 * fetched before.
 */
const loadPassengers = () =>
  import('../passengers/search-passengers.component').then((m) => m.SearchPassengersComponent);
const loadDetails = () =>
  import('@app/travelers/personal-details/personal-details-modal.component').then(
    (m) => m.PersonalDetailsModalComponent,
  );

/** For any other, employees travel alone. */
const leisureReasons = ['SAFAM', 'SAFAA'];

/** Whom the member lists: first themselves. */
@Component({
  selector: 'listing-travelers',
  imports: [FieldErrorComponent, IonCheckbox, IonIcon, ReactiveFormsModule, StepComponent, TranslatePipe],
  templateUrl: './listing-travelers.component.html',
  styleUrl: './listing-travelers.component.scss',
  host: { class: 'block' },
})
export class ListingTravelersComponent {
  private readonly store = inject(Store);
  private readonly dialogues = inject(DialogueService);
  private readonly strategy = inject(ListingSearchFormStrategy);
  private readonly flightResultsService = inject(FlightResultsService);

  readonly form = input.required<SearchForm>();
  readonly formData = input.required<ListingFormConfig>();

  private readonly user = this.store.selectSignal(selectUser);
  private readonly tools = this.store.selectSignal(selectUserTools);
  private readonly airline = this.store.selectSignal(selectAccountAirlineCode);

  /**
   * The control is reached through a function, as the required form input cannot be read yet while
   * the fields are initialized.
   */
  private readonly reason = controlValue(() => this.form().controls.reason_for_travel);
  private readonly passengers = controlValue(() => this.form().controls.passengers);
  protected readonly otherPassengers = controlValue(() => this.form().controls.special_passengers);
  /**
   * The employee is the first entry, and undefined as long as the list is empty.
   */
  protected readonly employee = computed(() => this.passengers()[0] as ListingEmployee | undefined);
  protected readonly isValidEmployee = computed(() =>
    this.strategy.isValidEmployee(this.employee(), this.formData()),
  );
  /** Until the member has chosen a reason, the first counts. */
  protected readonly isLeisure = computed(() => {
    const [first] = this.formData().config?.searchOption?.travelReasonOptions ?? [];
    // With SAFAM first in the options and nothing chosen, this is true; choosing PICMM makes it
    // false. Without a choice and without options it is false as well.
    return leisureReasons.includes(this.reason() || first?.key);
  });
  protected readonly showDisclaimer = computed(
    () => !this.flightResultsService.validateUseCargoText(this.airline()),
  );

  constructor() {
    addIcons({ checkmarkCircle, closeCircle, peopleOutline, personOutline });
    inject(BackgroundService).fetchAhead(loadDetails, loadPassengers);
    // Setting a value leaves a control pristine, so later session data can still replace earlier
    // data, but not an employee whom the member has edited. Writing untracked keeps whatever is
    // read during the update from triggering this effect again.
    effect(() => {
      const { passengers } = this.form().controls;
      const employee = this.strategy.getEmployee(this.formData(), this.user());
      if (employee && passengers.pristine) untracked(() => passengers.setValue([employee]));
    });
    // Depends on the reason alone; the employee is read untracked, so an edit does not run it
    // again.
    effect(() => {
      if (!this.isLeisure()) untracked(() => this.travelAlone());
    });
    effect(() => {
      // Who sees none has nothing to agree to.
      const { check_listing_disclaimer } = this.form().controls;
      // Only ever sets the consent to true. If the disclaimer appears later, the control keeps the
      // value it has.
      if (!this.showDisclaimer()) untracked(() => check_listing_disclaimer.setValue(true));
    });
  }

  protected async goToEmployeeInformation(): Promise<void> {
    // Errors of an earlier search go before the dialogue opens, even if it is then dismissed.
    clearErrors(this.form());
    const details = await this.dialogues.open(loadDetails(), {
      heading: _('employee_information'),
      inputs: {
        people: [
          employeeFields(this.employee(), this.formData(), {
            isLeisure: this.isLeisure(),
            hasTickets: this.tools().includes('ticketing'),
          }),
        ],
        employeeAirlines: this.formData().config?.searchOption?.employeeAirlines ?? [],
        submitText: _('update'),
      },
    });
    // A dismissed dialogue gives nothing back, and the control stays pristine and open to session
    // data.
    if (!details) return;
    const { passengers } = this.form().controls;
    // This mark is what stops the first effect from putting the session's employee back over the
    // edit.
    passengers.markAsDirty();
    passengers.setValue([changedEmployee(this.employee(), details[0])]);
  }

  protected async goToPassengerListing(): Promise<void> {
    clearErrors(this.form());
    const formData = this.formData();
    // The result is not used, since the dialogue receives the form itself. Missing form data falls
    // back to a count of 0 and an empty list.
    await this.dialogues.open(loadPassengers(), {
      heading: _('flights.other_passengers'),
      inputs: {
        form: this.form(),
        toolKey: 'listing',
        relationships: this.strategy.getRelationships(formData),
        count: formData.numTraveling ?? 0,
        otherTravelers: formData.listingTravelers ?? [],
      },
    });
  }

  private travelAlone(): void {
    const { passengers, special_passengers } = this.form().controls;
    const employee = this.employee();
    // A copy rather than a change in place, because a signal that returns the same object does not
    // notify its readers. An employee who already travels is left alone, which spares a needless
    // update.
    if (employee && !employee.traveling) passengers.setValue([{ ...employee, traveling: true }]);
    special_passengers.clear();
  }
}
