import { Component, computed, inject, input, OnInit, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, ValidatorFn, Validators } from '@angular/forms';
import { Store } from '@ngrx/store';
import { of, Subject, switchMap } from 'rxjs';
import { SelectFieldComponent } from '@app/core/forms/select-field.component';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { CountriesActions } from '@app/core/store/shared/shared.actions';
import { selectCountries } from '@app/core/store/shared/shared.selectors';
import { PlaceAddress } from '@app/search-inputs/places/place.model';
import { State, StateService } from '@app/search-inputs/places/state.service';
import { Address } from './address.model';
import { StreetSuggestionsComponent } from './street-suggestions.component';

/** A flag for each field of an address. Those that are left out count as false. */
export type AddressFields = Partial<Record<keyof Address, boolean>>;

const allFields: AddressFields = {
  zipCode: true,
  street: true,
  city: true,
  state: true,
  country: true,
  aptUnit: true,
};

const zipCharacters = Validators.pattern(/^[a-z\d/ -]*$/i);
const twoLetters = Validators.pattern(/^[A-Z]{2}$/);

/** The address as a block of another form. */
@Component({
  selector: 'address-form',
  imports: [ReactiveFormsModule, SelectFieldComponent, StreetSuggestionsComponent, TextFieldComponent],
  templateUrl: './address-form.component.html',
  styles: ':host { display: block }',
})
export class AddressFormComponent implements OnInit {
  /** What the fields begin with. It is never written into: each change is reported. */
  readonly address = input<Partial<Address> & { zip?: string }>({});
  readonly showStreet = input(true);
  readonly showCity = input(true);
  readonly showState = input(true);
  readonly showCountry = input(true);
  readonly showZip = input(true);
  readonly showAptUnit = input(false);
  readonly disabledFields = input<AddressFields>({});
  /** Each counts only while its field shows. */
  readonly requireFields = input(allFields);
  readonly cityMaxLength = input(100);
  readonly addressMaxLength = input(100);

  /** The whole address after each change, the state by its code. */
  readonly addressSelected = output<Address>();

  private readonly store = inject(Store);
  private readonly stateService = inject(StateService);

  private readonly countries = this.store.selectSignal(selectCountries);
  protected readonly countryChoices = computed(() => this.countries().map(asChoice));
  /** Those of the country: unknown until they are loaded, and empty where it has none. */
  protected readonly states = signal<State[] | undefined>(undefined);
  protected readonly hasState = computed(() => this.showState() && this.states()?.length !== 0);
  protected readonly stateChoices = computed(() => this.states()?.map(asChoice) ?? []);

  protected readonly form = inject(NonNullableFormBuilder).group({
    zipCode: ['', [this.required('zipCode', this.showZip), when(this.showZip, zipCharacters)]],
    street: ['', this.required('street', this.showStreet)],
    city: ['', this.required('city', this.showCity)],
    // Whoever has states to choose from must choose one.
    state: [
      '',
      when(() => this.hasState() && (this.states() || this.requireFields().state), Validators.required),
    ],
    country: ['US', [this.required('country', this.showCountry), when(this.showCountry, twoLetters)]],
    aptUnit: ['', this.required('aptUnit', this.showAptUnit)],
  });

  /** The state that came with the address counts only for the country that it came with. */
  private origin = { state: '', country: '' };
  private readonly countryChanged = new Subject<string>();

  constructor() {
    void inject(AnalyticsService).logPageView({ title: 'Profile Address' });
    this.store.dispatch(CountriesActions.loadCountries());
    const { controls } = this.form;
    controls.country.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.loadStates());
    this.form.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.addressSelected.emit(this.form.getRawValue()));
    this.countryChanged
      .pipe(
        switchMap((country) => (country ? this.stateService.getChoices(country) : of([]))),
        takeUntilDestroyed(),
      )
      .subscribe((states) => {
        this.states.set(states);
        const came = controls.state.value.trim();
        controls.state.setValue(states.find(({ code, name }) => code === came || name === came)?.code ?? '');
      });
  }

  ngOnInit(): void {
    const { zip, ...address } = this.address();
    this.fill({ ...address, zipCode: address.zipCode || zip });
    for (const [name, control] of Object.entries(this.form.controls)) {
      if (this.disabledFields()[name as keyof Address]) control.disable({ emitEvent: false });
    }
  }

  /** The fields that can be edited. */
  getValue(): Partial<Address> {
    return this.form.value;
  }

  isValid(): boolean {
    return !this.form.invalid;
  }

  /** The member has changed something in it. */
  isEdited(): boolean {
    return this.form.dirty;
  }

  /** Shows every mistake. */
  validate(): void {
    this.form.markAllAsTouched();
  }

  /** The apartment is of this address already: it was emptied when the street was picked. */
  protected fillFrom({ zip: zipCode, ...place }: PlaceAddress): void {
    const { aptUnit } = this.form.getRawValue();
    this.fill({ ...place, zipCode, aptUnit });
  }

  /** What is not in the address is emptied, but for the country. That may come with three letters. */
  protected fill(address: Partial<Address>): void {
    const known = this.countries().find(({ code3 }) => code3 === address.country);
    const country = known?.code ?? (address.country || this.form.getRawValue().country);
    const values = { ...address, country };
    const isEdited = this.isEdited();
    for (const [name, control] of Object.entries(this.form.controls)) {
      control.reset(values[name as keyof Address] ?? '', { emitEvent: false });
    }
    if (isEdited) this.form.markAsDirty();
    this.origin = this.form.getRawValue();
    this.loadStates();
  }

  private loadStates(): void {
    const { country, state } = this.form.controls;
    this.states.set(undefined);
    state.setValue(country.value === this.origin.country ? this.origin.state : '');
    this.countryChanged.next(country.value);
  }

  private required(name: keyof Address, isShown: () => boolean): ValidatorFn {
    return when(() => isShown() && this.requireFields()[name], Validators.required);
  }
}

const asChoice = ({ code, name }: { code: string; name: string }) => ({ value: code, label: name });

const when =
  (applies: () => unknown, rule: ValidatorFn): ValidatorFn =>
  (control) =>
    applies() ? rule(control) : null;
