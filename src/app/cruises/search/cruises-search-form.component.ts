/*
 * A form of selects narrows a search for cruises, with options that depend on what is chosen
 * already. A choice is kept in picked, laid over the defaults in cruisesSearchForm and emitted
 * through selectActionEvent; the answer comes back through the store as criteria, from which
 * options is computed again. The engine may also propose a month, which is taken from the success
 * actions and not from the store. A search only emits the form as it stands.
 */
import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronDownOutline, chevronUpOutline, searchOutline } from 'ionicons/icons';
import { map, take } from 'rxjs';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { environment } from '@app/core/settings/environment';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import {
  selectCruiseSearchFiltersPending,
  selectCruiseSearchFiltersResponse,
} from '@app/cruises/store/cruises.selectors';
import { CruiseSearchCriteria, CruiseSearchForm, CruiseSearchOption } from './cruise-search.model';
import { CruisesHelper } from './cruises.helper';
import { loadCruiseSearchFiltersSuccess } from './search-filters.actions';

type FieldName = keyof CruiseSearchForm;

/**
 * It ties a value of the form to the list of the criteria that its options come from.
 */
interface Field {
  name: FieldName;
  label: string;
  all: string;
  rows: keyof CruiseSearchCriteria;
  /** What becomes of options that don't go with the rest of the choice. Otherwise they show, but can't be chosen. */
  unavailable?: 'offered' | 'left out';
}

/**
 * Only region and date use this value; the other fields have an empty string for all.
 * askForOptions levels the difference.
 */
const all = '-1';
const nothingChosen: CruiseSearchForm = { region: all, cruiseLine: '', port: '', date: all, duration: '' };

const fields: Field[] = [
  {
    name: 'region',
    label: _('cruise_search_form.region'),
    all: _('cruise_search_form.all_regions'),
    rows: 'zones',
    unavailable: 'offered',
  },
  {
    name: 'cruiseLine',
    label: _('cruise_search_form.cruise_line'),
    all: _('cruise_search_form.all_label'),
    rows: 'vendors',
    unavailable: 'left out',
  },
  {
    name: 'port',
    label: _('cruise_search_form.port'),
    all: _('cruise_search_form.all_label'),
    rows: 'ports',
    unavailable: 'left out',
  },
  {
    name: 'date',
    label: _('cruise_search_form.sail_date'),
    all: _('cruise_search_form.all_label'),
    rows: 'months',
  },
  {
    name: 'duration',
    label: _('cruise_search_form.duration'),
    all: _('cruise_search_form.all_label'),
    rows: 'days',
  },
];

/**
 * What the member searches cruises for. It offers what the store holds: the page asks for that when it opens, and
 * again with each `selectActionEvent`.
 */
@Component({
  selector: 'cruises-search-form-component',
  imports: [IonSelect, IonSelectOption, PAGE_PARTS, TranslatePipe],
  templateUrl: './cruises-search-form.component.html',
  styleUrl: './cruises-search-form.component.scss',
})
export class CruisesSearchFormComponent {
  private readonly store = inject(Store);
  private readonly cruisesHelper = inject(CruisesHelper);
  private readonly smartlookHelper = inject(SmartlookHelper);

  readonly hidePortField = input(false);
  /** Other options go with what is chosen now. "All" is empty. */
  readonly selectActionEvent = output<CruiseSearchForm>();
  readonly searchActionEvent = output<CruiseSearchForm>();

  /**
   * It is read once per instance, so a later change of the setting doesn't reach a form that is
   * open.
   */
  protected readonly isSwitchedOn = !!environment.cruiseExternalUrls.searchCriteria;
  protected readonly isOpen = signal(false);
  protected readonly nothingChosen = nothingChosen;
  /**
   * This only hides the port from view: options and the emitted form still have it.
   */
  protected readonly fields = computed(() =>
    fields.filter(({ name }) => name !== 'port' || !this.hidePortField()),
  );

  protected readonly pending = this.store.selectSignal(selectCruiseSearchFiltersPending);
  private readonly criteria = this.store.selectSignal(selectCruiseSearchFiltersResponse);

  /** What an earlier visit has left gives no date: its month may be long past. */
  private readonly sailDates$ = inject(Actions).pipe(
    ofType(loadCruiseSearchFiltersSuccess),
    map(({ response }) => this.sailDateOf(response)),
  );
  /**
   * The subscription starts with the component, so earlier answers are missed on purpose. Just the
   * first one after that counts, even if it has no selected month and gives "-1"; otherwise the
   * date would change under the member with each new answer.
   */
  private readonly firstSailDate = toSignal(this.sailDates$.pipe(take(1)), { initialValue: all });
  /**
   * It follows each answer and serves only the question that goes with a new region.
   */
  private readonly sailDate = toSignal(this.sailDates$, { initialValue: all });

  /**
   * It holds only what the member has touched. A missing date lets firstSailDate show through,
   * whereas a date of "-1" in here overrides it.
   */
  private readonly picked = signal<Partial<CruiseSearchForm>>({});
  protected readonly cruisesSearchForm = computed<CruiseSearchForm>(() => ({
    ...nothingChosen,
    date: this.firstSailDate(),
    ...this.picked(),
  }));

  /** What is chosen stays listed, whatever the engine offers since: it is what the member searches for. */
  protected readonly options = linkedSignal<
    { criteria?: CruiseSearchCriteria; form: CruiseSearchForm },
    Record<FieldName, CruiseSearchOption[]>
  >({
    // The form belongs to the source as well, so that an option kept from before goes away once
    // something else is chosen.
    source: () => ({ criteria: this.criteria(), form: this.cruisesSearchForm() }),
    computation: ({ criteria, form }, previous) => {
      const optionsOf = (field: Field) => {
        const isChosen = ({ value }: CruiseSearchOption) => value === form[field.name];
        const offered = this.offered(field, criteria);
        // If the engine still offers the choice, its new row is used. If not, the entry is taken
        // from the previous result, with the name and state it had there. On the first run there
        // is no previous result and nothing is added.
        const chosen = offered.some(isChosen) ? [] : previous?.value[field.name].filter(isChosen);
        return [...offered, ...(chosen ?? [])];
      };
      // This goes over the constant list, not the filtered signal, so that each name of the form
      // has an entry even while the port is hidden.
      return Object.fromEntries(fields.map((field) => [field.name, optionsOf(field)])) as Record<
        FieldName,
        CruiseSearchOption[]
      >;
    },
  });

  constructor() {
    addIcons({ chevronDownOutline, chevronUpOutline, searchOutline });
  }

  protected onSelectChanges(name: FieldName, value: string): void {
    // Without this check, an event that reports the current value would ask the engine again.
    if (value === this.cruisesSearchForm()[name]) return;
    if (name === 'region') return this.onRegionChanges(value);
    this.picked.update((picked) => ({ ...picked, [name]: value }));
    // The computed form already contains the value picked on the line before.
    this.askForOptions(this.cruisesSearchForm());
  }

  /** The rest of the choice may not exist there. */
  private onRegionChanges(region: string): void {
    // Setting instead of updating drops cruise line, port and duration. The date is given as "-1"
    // because firstSailDate would otherwise come back.
    this.picked.set({ region, date: all });
    // The question names the month the engine selected last, though the form now says all. With
    // April selected, a new region "2" is asked for with "4/1/2027", while a search at this point
    // has "-1".
    this.askForOptions({ ...this.cruisesSearchForm(), date: this.sailDate() });
  }

  protected searchAction(): void {
    const form = this.cruisesSearchForm();
    void this.smartlookHelper.customEvent('Cruises - Search Start', { line_of_business: 'Cruises', ...form });
    // The form goes out unchanged, so all regions and all dates are "-1" here, unlike in
    // selectActionEvent.
    this.searchActionEvent.emit(form);
  }

  private askForOptions({ region, date, ...others }: CruiseSearchForm): void {
    // The fields in others already use an empty string for all and need no change.
    const unlessAll = (value: string) => (value === all ? '' : value);
    this.selectActionEvent.emit({ ...others, region: unlessAll(region), date: unlessAll(date) });
  }

  /**
   * A region must stay open to choice even if it doesn't go with the rest, since picking one
   * clears the rest anyway. For cruise lines and ports such options go away, and for months and
   * lengths they keep their disabled state.
   */
  private offered({ rows, unavailable }: Field, criteria?: CruiseSearchCriteria): CruiseSearchOption[] {
    const options = this.cruisesHelper.formatSelectedData(criteria?.[rows]);
    if (unavailable === 'left out') return options.filter(({ disabled }) => !disabled);
    return unavailable === 'offered' ? options.map((option) => ({ ...option, disabled: false })) : options;
  }

  private sailDateOf({ months }: CruiseSearchCriteria): string {
    // Rows whose state is 2 count as selected, and the first of them wins. An answer without
    // months, or with none selected, gives "-1".
    return this.cruisesHelper.formatSelectedData(months).find(({ selected }) => selected)?.value ?? all;
  }
}
