/*
 * Holds one hotel search in a reactive form, filled from `formValues` at the start and emitted as
 * one flat object on submit. The dialogues for place, days and guests each answer with a value or
 * with nothing, and only a value is written to the form. A chosen place leads straight on to the
 * days, unless the destination is already marked dirty. Both days live in one control, `stay`, so
 * they are joined on the way in and spread out again on the way out.
 */
import { Component, computed, DestroyRef, ElementRef, inject, input, OnInit, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, ValidatorFn, Validators } from '@angular/forms';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  bedOutline,
  briefcaseOutline,
  calendarOutline,
  locationOutline,
  personOutline,
} from 'ionicons/icons';
import { catchError, EMPTY, map } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';
import { dayFromToday, shownStay, StayDays } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { showMistakes } from '@app/core/forms/show-mistakes';
import { modalClearances } from '@app/core/services/close-overlays';
import { selectMemberCurrency } from '@app/core/store/auth/auth.selectors';
import { HotelRecentSearchesActions } from '@app/core/store/shared/shared.actions';
import {
  selectBookableCurrencies,
  selectHotelRecentSearches,
  selectTrendingDestinations,
} from '@app/core/store/shared/shared.selectors';
import { CurrencySelectorComponent } from '@app/core/widgets/currency-selector.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { StayPickerService } from '@app/search-inputs/calendar/stay-picker.service';
import { Degrees } from '@app/search-inputs/maps/map.model';
import { BusinessTravelService } from './business-travel.service';
import { resizeGuestsParam, totalGuestsFromParam } from './guests-param.model';
import { HotelSearchFormValue } from './hotel-search-form.model';

/**
 * Imported on demand, to keep the dialogue out of the form's own bundle. A module is loaded once,
 * so fetching it ahead makes the later call quick.
 */
const loadPlaces = () =>
  import('@app/search-inputs/places/locations-modal/locations-modal.component').then(
    (m) => m.LocationsModalComponent<'hotels'>,
  );
const loadGuests = () => import('./select-guests.component').then((m) => m.SelectGuestsPageComponent);

/**
 * With `nonNullable` a reset goes back to the first value instead of null, and the value's type
 * stays free of null.
 */
const control = <Value>(value: Value, ...validators: ValidatorFn[]) =>
  new FormControl(value, { nonNullable: true, validators });

/** Where, when and for whom: the panel in which a hotel search is made and changed. */
@Component({
  selector: 'orvo-hotel-search-form',
  imports: [
    CurrencySelectorComponent,
    FieldErrorComponent,
    IonSelect,
    IonSelectOption,
    IonToggle,
    PAGE_PARTS,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './hotel-search-form.component.html',
  styleUrl: './hotel-search-form.component.scss',
})
export class HotelSearchFormComponent implements OnInit {
  private readonly store = inject(Store);
  private readonly dialogues = inject(DialogueService);
  private readonly stayPicker = inject(StayPickerService);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  /** What it begins with. */
  readonly formValues = input<Partial<HotelSearchFormValue>>({});
  readonly showDestinationField = input(true);
  readonly showCurrencySelector = input(true);
  readonly showDemandCalendar = input(false);
  /** Of the button that a wide window has within the form. */
  readonly submitLabel = input('search_hotels');

  readonly searchHotels = output<HotelSearchFormValue>();

  /**
   * One room with two adults, from today until tomorrow. The days share a control so that they
   * change in one step and the validators see them as a pair.
   */
  protected readonly form = new FormGroup({
    destination: control('', Validators.required),
    latitude: control<Degrees>(''),
    longitude: control<Degrees>(''),
    radius: control<Degrees | undefined>(undefined),
    locationCountryCode: control<string | null>(null),
    locationType: control<string | null>(null),
    stay: control<StayDays>(
      { checkinIso: dayFromToday(), checkoutIso: dayFromToday(1) },
      CustomValidators.checkSameDates,
      CustomValidators.checkHotelBookingDateRange,
    ),
    rooms: control('1'),
    'guests[]': control('2'),
    businessTrip: control(false),
  });
  protected readonly controls = this.form.controls;
  /**
   * `valueChanges` is silent until the first change, hence the initial value. `getRawValue` also
   * includes disabled controls, which the emitted value would leave out.
   */
  protected readonly value = toSignal(this.form.valueChanges.pipe(map(() => this.form.getRawValue())), {
    initialValue: this.form.getRawValue(),
  });
  protected readonly shownStay = shownStay;
  /**
   * Children count as well: "2,5,7|1" gives 2 + 2 in the first room and 1 in the second, so 5.
   */
  protected readonly totalGuests = computed(() => totalGuestsFromParam(this.value()['guests[]']));

  private readonly memberCurrency = this.store.selectSignal(selectMemberCurrency);
  private readonly bookableCurrencies = this.store.selectSignal(selectBookableCurrencies);
  protected readonly userCurrency = computed(() => this.memberCurrency() || 'USD');
  /**
   * While no bookable currencies are known, the member's own is the one choice, so the list is not
   * empty.
   */
  protected readonly currencies = computed(() => {
    const bookable = this.bookableCurrencies();
    return bookable.length ? bookable : [this.userCurrency()];
  });

  /**
   * Undefined until the answer comes, and for good if the request fails: `EMPTY` ends without a
   * value. Without the catch, reading the signal would throw the error.
   */
  protected readonly showBusinessToggle = toSignal(
    inject(BusinessTravelService)
      .getBusinessToggle()
      .pipe(
        map(({ show_business_toggle }) => show_business_toggle),
        catchError(() => EMPTY),
      ),
  );

  private readonly recentSearches = this.store.selectSignal(selectHotelRecentSearches);

  constructor() {
    addIcons({ bedOutline, briefcaseOutline, calendarOutline, locationOutline, personOutline });
    inject(BackgroundService).fetchAhead(loadPlaces, loadGuests);
  }

  /**
   * Inputs have no values from outside yet in the constructor, so the form is filled here. This
   * happens once: a later change of `formValues` does not reach the form.
   */
  ngOnInit(): void {
    const { checkinIso, checkoutIso, ...values } = this.formValues();
    this.form.patchValue(values);
    // A link may name rooms without guests.
    this.updateGuests(this.controls.rooms.value);
    // A single day is ignored and the default stay kept, as half a stay cannot be combined with it
    // sensibly.
    if (checkinIso && checkoutIso) this.controls.stay.setValue({ checkinIso, checkoutIso });
  }

  /** Asks for the place, and then for the days. */
  async onDestinationFocus(): Promise<void> {
    // Taken before the wait. Read after it, the number would match the one below in every case.
    const clearances = modalClearances();
    const places = await loadPlaces();
    // With a slow network the member may have gone back already, and a slow phone still be at it.
    if (this.destroyRef.destroyed || modalClearances() !== clearances) return;
    const picked = await this.dialogues.open(places, {
      heading: _('destinations'),
      inputs: {
        recentHotelSearches: this.recentSearches(),
        trendingDestinations: this.store.select(selectTrendingDestinations),
      },
    });
    // Comes before the check for a place, because the recent searches may have been edited without
    // one being picked.
    if (picked?.updateRecentSearches) {
      const { recentSearches = [] } = picked;
      this.store.dispatch(HotelRecentSearchesActions.updateHotelRecentSearches({ recentSearches }));
    }
    // Compared with undefined, as a latitude of 0 is a real place on the equator. This also covers
    // a dialogue that was closed without an answer.
    if (picked?.lat === undefined) return;

    // All fields of a place are replaced together. Where the new one lacks a radius, country or
    // type, the old place's value is cleared instead of being kept.
    this.form.patchValue({
      destination: picked.displayText,
      latitude: picked.lat,
      longitude: picked.lng,
      radius: picked.radius,
      locationCountryCode: picked.countryCode ?? null,
      locationType: picked.locationType ?? null,
    });
    // Who has been told what is missing goes on from there.
    if (!this.controls.destination.dirty) await this.onDatesFocus();
  }

  protected async onDatesFocus(): Promise<void> {
    const { stay, latitude, longitude } = this.form.getRawValue();
    // Only with a place can the calendar show demand there, so it gets one only where that is
    // wanted.
    const place = this.showDemandCalendar() ? { latitude, longitude } : undefined;
    // Where the member is, it may still be yesterday at the hotel.
    const picked = await this.stayPicker.pick(stay, { from: dayFromToday(-1) }, place);
    if (!picked) return;
    // Setting a value from code does not mark a control as touched, so this is done by hand.
    this.controls.stay.markAsTouched();
    this.controls.stay.setValue(picked);
  }

  /**
   * The guests go in and come back as one text, in the form of "2,5,7|1". Closing without an
   * answer leaves them as they were.
   */
  protected async openGuestsModal(): Promise<void> {
    const guests = await this.dialogues.open(loadGuests(), {
      heading: _('guest_information'),
      inputs: { guests: this.controls['guests[]'].value },
    });
    if (guests) this.controls['guests[]'].setValue(guests);
  }

  /**
   * Keeps the guests text at one entry for each room. With "2,4|1", three rooms give "2,4|1|2" and
   * one room gives "2,4".
   */
  protected updateGuests(rooms: string): void {
    const guests = this.controls['guests[]'];
    guests.setValue(resizeGuestsParam(Number(rooms), guests.value));
  }

  /** Hands the search over, or names the mistakes. */
  onSearchHotels(): void {
    // With a mistake nothing is emitted; the element tells `showMistakes` which form on the page
    // is meant.
    if (!this.form.valid) return showMistakes(this.form, this.element);
    // Takes the pair of days apart, so that `checkinIso` and `checkoutIso` stand beside the other
    // fields.
    const { stay, ...search } = this.form.getRawValue();
    this.searchHotels.emit({ ...search, ...stay });
  }
}
