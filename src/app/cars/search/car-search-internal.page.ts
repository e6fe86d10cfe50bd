/*
 * Collects place, days, times and driver in one reactive form and turns them into the address of
 * the results. The `search` signal follows the form and is what the other methods read, so the
 * rules for a missing drop-off place are applied once. Dialogues patch their answers into the
 * form, and an effect fills in the driver from the account whenever the currency changes.
 * Searching checks the form first, then the days against today, and only then reports, remembers
 * and navigates.
 */
import { Component, computed, effect, ElementRef, inject, signal, untracked } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, ValidatorFn, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { addIcons } from 'ionicons';
import {
  calendarOutline,
  earthOutline,
  flagOutline,
  locationOutline,
  personOutline,
  swapHorizontalOutline,
  timeOutline,
} from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { dayFromToday } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { followControl } from '@app/core/forms/control-value';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { showFirstMessage } from '@app/core/forms/show-mistakes';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { reports } from '@app/core/services/reports';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { selectAccount, selectMemberCurrency } from '@app/core/store/auth/auth.selectors';
import {
  CarRecentSearchesActions,
  CountriesActions,
  CurrencyActions,
} from '@app/core/store/shared/shared.actions';
import {
  selectBookableCurrencies,
  selectCarRecentSearches,
  selectCarRecentSearchesLoaded,
  selectCountries,
} from '@app/core/store/shared/shared.selectors';
import { CurrencySelectorComponent } from '@app/core/widgets/currency-selector.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { StayPickerService } from '@app/search-inputs/calendar/stay-picker.service';
import { CarLocationField } from '@app/search-inputs/places/locations-modal/place-row';
import { CarSearch } from './car-search.model';

/**
 * Passed to `fetchAhead` in the constructor and to the dialogue later, so the module is usually
 * there by the time it is needed.
 */
const loadPlaces = () =>
  import('@app/search-inputs/places/locations-modal/locations-modal.component').then(
    (m) => m.LocationsModalComponent<'cars'>,
  );
const loadResults = () => import('@app/cars/results/car-results.page');

/**
 * `nonNullable` keeps the type at string: a reset leads back to the first value, not to null.
 */
const control = (value: string, ...validators: ValidatorFn[]) =>
  new FormControl(value, { nonNullable: true, validators });

/** For the id of a place. Some earlier searches have kept the name alone. */
const knownPlace =
  (name: 'pickupLocation' | 'dropoffLocation'): ValidatorFn =>
  ({ value, parent }) => {
    // Angular runs the validator once before the control has a parent, hence the `?.`. Without a
    // name the place is simply missing; a name without an id asks for the place to be picked
    // again.
    if (!parent?.get(name)?.value) return { required: true };
    return value ? null : { errorMessageKey: _('car_search.errors.place') };
  };

const returnedLater: ValidatorFn = ({ value }) =>
  new CarSearch(value).isReturnedLater() ? null : { errorMessageKey: _('car_search.errors.return') };

/** What a search begins with: from tomorrow to the day after. */
const nextDays = () => ({ pickupIsoDate: dayFromToday(1), dropoffIsoDate: dayFromToday(2) });

/** Every half hour of a day, as "13:30" and "01:30 pm". */
const halfHours = () =>
  Array.from({ length: 48 }, (_half, index) => {
    // Only the time of this date is used. Index 27 is 810 minutes after midnight: "13:30".
    const time = dayjs('2001-01-01').add(index * 30, 'minute');
    return { value: time.format('HH:mm'), display: time.format('hh:mm a') };
  });

/** Where and when a member needs a car, and who drives it. */
@Component({
  selector: 'car-search-internal',
  imports: [
    CurrencySelectorComponent,
    FieldErrorComponent,
    IonCheckbox,
    IonSelect,
    IonSelectOption,
    PAGE_PARTS,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './car-search-internal.page.html',
  styleUrl: './car-search-internal.page.scss',
  host: { class: 'form-page' },
})
export class CarSearchInternalComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly dialogues = inject(DialogueService);
  private readonly stayPicker = inject(StayPickerService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly fbAnalyticsService = inject(FacebookAnalyticsService);
  private readonly smartlookHelper = inject(SmartlookHelper);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  /**
   * Days and times have a group of their own because the return can only be judged from all four
   * together. The mistake then belongs to `period` and not to a single control.
   */
  protected readonly searchForm = new FormGroup({
    pickupLocation: control(''),
    pickupLocationId: control('', knownPlace('pickupLocation')),
    dropoffLocation: control(''),
    dropoffLocationId: control('', knownPlace('dropoffLocation')),
    period: new FormGroup(
      {
        pickupIsoDate: control(nextDays().pickupIsoDate),
        pickupTime: control('10:00'),
        dropoffIsoDate: control(nextDays().dropoffIsoDate),
        dropoffTime: control('10:00'),
      },
      returnedLater,
    ),
    country: control('', Validators.required),
    age: control('25'),
  });
  protected readonly controls = this.searchForm.controls;
  /** What the form says by now. Without a place of its own, the car comes back to where it was. */
  protected readonly search = followControl(
    () => this.searchForm,
    ({ value: { period, ...fields } }) => {
      // Disabled controls are absent from `value`, so the pick-up place put in first stays as the
      // drop-off: Lisbon and "LIS" for both. Once the drop-off is enabled, its own fields override
      // that, even while they are empty.
      const { pickupLocation: dropoffLocation, pickupLocationId: dropoffLocationId } = fields;
      return new CarSearch({ dropoffLocation, dropoffLocationId, ...fields, ...period });
    },
  );
  protected readonly showDifferentDropoff = signal(false);
  /**
   * The age is a text and may come from a recent search, so "30" counts as over 25, too.
   */
  protected readonly isOver25 = computed(() => Number(this.search().age) >= 25);

  /**
   * `as const` keeps the names as literal types, so that they can be used as keys of the search
   * and of the form.
   */
  protected readonly ends = [
    {
      date: 'pickupDate',
      label: _('car_checkout.details.pick_up'),
      time: 'pickupTime',
      header: _('pickup_time'),
    },
    {
      date: 'dropoffDate',
      label: _('car_checkout.details.drop_off'),
      time: 'dropoffTime',
      header: _('dropoff_time'),
    },
  ] as const;
  protected readonly times = halfHours();
  protected readonly countries = this.store.selectSignal(selectCountries);
  private readonly account = this.store.selectSignal(selectAccount);
  private readonly memberCurrency = this.store.selectSignal(selectMemberCurrency);
  private readonly bookableCurrencies = this.store.selectSignal(selectBookableCurrencies);
  protected readonly userCurrency = computed(() => this.memberCurrency() || 'USD');
  /**
   * Until the bookable currencies have come, the member's own is the only choice, so the list is
   * not empty.
   */
  protected readonly currencies = computed(() => {
    const bookable = this.bookableCurrencies();
    return bookable.length ? bookable : [this.userCurrency()];
  });
  private readonly recentSearches = this.store.selectSignal(selectCarRecentSearches);
  private readonly knowsRecentSearches = this.store.selectSignal(selectCarRecentSearchesLoaded);

  constructor() {
    addIcons({
      calendarOutline,
      earthOutline,
      flagOutline,
      locationOutline,
      personOutline,
      swapHorizontalOutline,
      timeOutline,
    });
    void this.fbAnalyticsService.logScreenViewedEvent('Car Search');
    inject(BackgroundService).fetchAhead(loadPlaces, loadResults);
    this.store.dispatch(CurrencyActions.loadBookableCurrencies());
    this.store.dispatch(CountriesActions.loadCountries());
    // Searches that are already in the store are not loaded again when the page is opened anew.
    if (!this.knowsRecentSearches()) this.store.dispatch(CarRecentSearchesActions.loadCarRecentSearches());

    // Controls start out enabled. Without this call, the empty drop-off would make the form
    // invalid although nobody is asked for it.
    this.toggleDifferentDropoff(false);
    // Nothing else that changes in the session, or comes late, takes away what the member has chosen.
    effect(() => {
      // This read is the only thing the effect depends on. The computed value stays equal when a
      // session is renewed with the same currency, and then the effect doesn't run.
      this.userCurrency();
      // `takeDriver` reads the account. Tracked, every change of the account would overwrite the
      // country and age that the member has set.
      untracked(() => this.takeDriver());
    });
  }

  /** Asks for a place. Who has said where the car is picked up says next when. */
  protected async onPlaceSelect(locationField: CarLocationField): Promise<void> {
    const recentCarSearches = this.recentSearches();
    const picked = await this.dialogues.open(loadPlaces(), {
      heading: _('destinations'),
      inputs: { type: 'cars', locationField, recentCarSearches },
    });
    // The member may have edited the recent searches and then closed the dialogue without a place,
    // so this is stored before the check below.
    if (picked?.updateRecentSearches) {
      const { recentSearches = [] } = picked;
      this.store.dispatch(CarRecentSearchesActions.updateCarRecentSearches({ recentSearches }));
    }
    if (!picked?.displayText) return;

    const isPickup = locationField === 'pickupLocation';
    // The `id` of a recent search is its own, such as 7, and no place. The place is in one of its
    // two location ids, depending on the field.
    const recentId = isPickup ? picked.pick_up_location_id : picked.drop_off_location_id;
    const id = picked.searchInputType === 'recent' ? recentId : picked.id;
    // The name has to stand before the id: controls are patched in this order, and the id is
    // validated against the name that the form holds at that moment. A missing id becomes an empty
    // text, which `knownPlace` rejects.
    this.searchForm.patchValue({
      [locationField]: picked.displayText,
      [`${locationField}Id`]: String(id ?? ''),
      ...(picked.age && { age: String(picked.age) }),
    });
    if (isPickup) await this.onDatesFocus();
  }

  protected async onDatesFocus(): Promise<void> {
    // The calendar speaks of check-in and check-out, so the names are translated on the way in and
    // back again below.
    const { pickupIsoDate: checkinIso, dropoffIsoDate: checkoutIso } = this.search();
    const picked = await this.stayPicker.pick({ checkinIso, checkoutIso });
    if (!picked) return;
    this.controls.period.patchValue({ pickupIsoDate: picked.checkinIso, dropoffIsoDate: picked.checkoutIso });
  }

  protected toggleDifferentDropoff(isDifferent: boolean): void {
    this.showDifferentDropoff.set(isDifferent);
    for (const field of [this.controls.dropoffLocation, this.controls.dropoffLocationId]) {
      // Disabling takes a control out of both the value and the validity of the form, but keeps
      // its content for when it is enabled again.
      if (isDifferent) field.enable();
      else field.disable();
    }
    // Nobody has missed what was not asked for yet.
    this.controls.dropoffLocationId.markAsUntouched();
  }

  protected driverAgeChange(isOver25: boolean): void {
    // The checkbox knows two ages only. Unticking it after a recent search with 30 gives "21", and
    // ticking it again gives "25", not 30.
    this.controls.age.setValue(isOver25 ? '25' : '21');
  }

  /** Leads to the cars, or names the mistakes. */
  protected onSearchCars(): void {
    if (!this.searchForm.valid) {
      // Mistakes in fields that the member never visited have to become visible before the first
      // one can be shown.
      this.searchForm.markAllAsTouched();
      return showFirstMessage(this.element);
    }
    const search = this.search();
    // ISO days sort as texts in the order of time, so a plain comparison will do. Today itself is
    // still allowed.
    if (search.pickupIsoDate < dayFromToday()) {
      // Days go by while the app rests in a pocket.
      this.controls.period.patchValue(nextDays());
      // Ends here without navigating, even if new days are picked: the member searches again after
      // seeing them.
      return void this.onDatesFocus();
    }
    this.logSearch(search);
    this.saveCarSearch(search);
    void this.router.navigate(['/cars/search', search.toParams()]);
  }

  /** As far as the account tells. A country that is no code of two letters is asked for. */
  private takeDriver(): void {
    const { country, birthDate } = this.account() ?? {};
    // `CarSearch` decides what a usable country is. "USA" comes out empty and leaves the field
    // required, while an account without a country gets "US".
    this.controls.country.setValue(new CarSearch({ country: country || 'US' }).country);
    // Counts completed years, so someone turning 25 tomorrow still gets "21". Without a birth date
    // the age stays as it is in the form.
    if (birthDate) this.driverAgeChange(dayjs(dayFromToday()).diff(birthDate, 'year') >= 25);
  }

  private saveCarSearch(search: CarSearch): void {
    // Compares the name of the pick-up place alone. A later search from there with another
    // drop-off, age or days is not added.
    const isKept = this.recentSearches().some((kept) => kept.pick_up_location === search.pickupLocation);
    if (isKept) return;
    // Uses the names that `onPlaceSelect` reads when a recent search is picked. The age is a
    // number here and becomes a text again there.
    const recentSearch = {
      age: Number(search.age),
      country: search.country,
      pick_up_location: search.pickupLocation,
      pick_up_location_id: search.pickupLocationId,
      drop_off_location: search.dropoffLocation,
      drop_off_location_id: search.dropoffLocationId,
      pick_up_IsoDate: search.pickupIsoDate,
      drop_off_IsoDate: search.dropoffIsoDate,
    };
    this.store.dispatch(CarRecentSearchesActions.addCarRecentSearch({ recentSearch }));
  }

  private readonly logSearch = reports((search: CarSearch) => {
    // The same details go to session recording and to analytics, while the Facebook event gets the
    // place only.
    const details = {
      pick_up_location: search.pickupLocation,
      country_of_residence: search.country,
      pick_up_date: search.pickupDate,
      drop_off_date: search.dropoffDate,
    };
    void this.fbAnalyticsService.logSearchedEvent('Car Search', search.pickupLocation);
    this.smartlookHelper.customEvent('Cars - Search start', details);
    return this.analyticsService.logViewSearchResults({ line_of_business: 'Cars', ...details });
  });
}
