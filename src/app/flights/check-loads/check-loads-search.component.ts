/*
 * Loads the data of the search form, lets the member fill in a leg and an airline, and emits them
 * once they are valid. Two forms work together: the leg is edited in `searchForm`, and each change
 * of it is copied into `form`, which alone decides whether the search may go out. The request for
 * the form data starts on construction, and some of its failures lead to the root page instead.
 */
import { Component, computed, ElementRef, inject, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, ValidatorFn, Validators } from '@angular/forms';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { airplaneOutline } from 'ionicons/icons';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { showFirstMessage } from '@app/core/forms/show-mistakes';
import { isOnShownPage } from '@app/core/pages/while-shown';
import { RootPageService } from '@app/core/services/root-page.service';
import { answerOf } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { isSentAway } from '@app/flights/search/form-data/redirect';
import * as FlightSearchFormActions from '@app/flights/search/flight-search-form.actions';
import { SearchFormConfig } from '@app/flights/search/flight-search.model';
import { LegsComponent } from '@app/flights/search/legs/legs.component';
import { newSearchForm } from '@app/flights/search/search-form';

/**
 * `nonNullable` makes a reset go back to '' instead of null, so the values that are emitted stay
 * strings.
 */
const control = (validators: ValidatorFn = Validators.required) =>
  new FormControl('', { nonNullable: true, validators });

/**
 * Stands in for `Validators.required` so that the error carries its own message key. An empty
 * value fails, any other passes.
 */
const nameAirline: ValidatorFn = ({ value }) =>
  value ? null : { errorMessageKey: _('flights.transporting_airline_error') };

/** Asks for a way, a day and an airline. */
@Component({
  selector: 'orvo-check-loads-search',
  imports: [
    FieldErrorComponent,
    IonSelect,
    IonSelectOption,
    IonSpinner,
    LegsComponent,
    PAGE_PARTS,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './check-loads-search.component.html',
  styleUrl: './check-loads-search.component.scss',
})
export class CheckLoadsSearchComponent {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly rootPage = inject(RootPageService);
  /**
   * Obtained while the component is built, but called only after the request has ended, when the
   * member may be elsewhere.
   */
  private readonly isOnShownPage = isOnShownPage();

  /** Where the leg is chosen. */
  protected readonly searchForm = newSearchForm();
  /** What is asked for: that leg, and the airline. */
  protected readonly form = new FormGroup({
    departure_location: control(),
    arrival_location: control(),
    departure_date: control(),
    transporting_airline: control(nameAirline),
  });
  readonly searched = output<object>();

  /**
   * Redirect counts as an end of the request too, beside success and failure; `load` tells it
   * apart afterwards.
   */
  readonly request = new OwnRequest(
    answerOf(
      FlightSearchFormActions.loadFlightSearchFormSuccess,
      FlightSearchFormActions.loadFlightSearchFormFailure,
      FlightSearchFormActions.LoadFlightsSearchFormRedirect,
    ),
  );
  /**
   * Undefined until an answer is there, so readers have to allow for its absence.
   */
  protected readonly formData = computed(
    () => this.request.answer()?.searchFormData as SearchFormConfig | undefined,
  );

  /**
   * `takeUntilDestroyed` without an argument needs the injection context, which is why the
   * subscription is made here. Only the first leg counts, and `patchValue` passes over those of
   * its fields that have no control in `form`.
   */
  constructor() {
    addIcons({ airplaneOutline });
    this.searchForm.controls.legs.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe((legs) => this.form.patchValue(legs![0]));
    void this.load();
  }

  /**
   * The failure is read after `ended`, since it isn't known before. Home is opened only if the
   * failure is one that sends the member away and this page is still the shown one.
   */
  protected async load(): Promise<void> {
    this.request.send(FlightSearchFormActions.loadFlightSearchForm({ toolkey: 'check_loads' }));
    await this.request.ended;
    const failure = this.request.failure();
    if (failure && isSentAway(failure) && this.isOnShownPage()) this.rootPage.open('/');
  }

  /** Tells what to look up, or names what is missing. */
  search(): void {
    // Both are marked: the member sees the leg's fields through `searchForm`, while the airline
    // belongs to `form`.
    this.searchForm.markAllAsTouched();
    this.form.markAllAsTouched();
    if (this.form.valid) this.searched.emit(this.form.getRawValue());
    else showFirstMessage(this.element);
  }
}
