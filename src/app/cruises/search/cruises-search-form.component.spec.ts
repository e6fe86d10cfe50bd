/*
 * The form is tested through its rendered selects and button, with the real reducers of the store
 * behind it. Answers of the engine are dispatched as actions, and what the form emits is gathered
 * in two lists: asked for new options, searched for searches. The order matters throughout, as an
 * answer counts differently before and after the component exists.
 */
import { TestBed } from '@angular/core/testing';
import { provideState, Store } from '@ngrx/store';
import { environment } from '@app/core/settings/environment';
import { cruisesFeatureKey, cruisesReducers } from '@app/cruises/store/cruises.reducer';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CruiseSearchCriteria, CruiseSearchForm } from './cruise-search.model';
import { CruisesSearchFormComponent } from './cruises-search-form.component';
import {
  loadCruiseSearchFilters,
  loadCruiseSearchFiltersFailure,
  loadCruiseSearchFiltersSuccess,
} from './search-filters.actions';

/**
 * The state in the middle of a row is what the tests turn on: 1 is not available, 2 is selected.
 * April is therefore the month that the engine proposes.
 */
const criteria: CruiseSearchCriteria = {
  zones: [
    [1, 1, 'Fjords'],
    [2, 0, 'Islands'],
  ],
  vendors: [
    [7, 0, 'Calder &amp; Sons'],
    [8, 1, 'Norden'],
  ],
  months: [
    ['3/1/2027', 1, 'March 2027'],
    ['4/1/2027', 2, 'April 2027'],
    ['5/1/2027', 0, 'May 2027'],
  ],
  days: [['6-9', 0, '6-9 Nights']],
};
/**
 * Region and date say "all" by "-1", the others by an empty string. This is also the form as a
 * search emits it when nothing is chosen.
 */
const all = { region: '-1', cruiseLine: '', port: '', date: '-1', duration: '' };

describe('the search for cruises', () => {
  /** With what the last visit has left. */
  async function open(left: CruiseSearchCriteria = criteria) {
    TestBed.configureTestingModule({
      providers: [provideTestPage(), provideState(cruisesFeatureKey, cruisesReducers)],
    });
    const store = TestBed.inject(Store);
    // This comes before the component is created, so the store holds the options while the form
    // has not seen the action itself.
    store.dispatch(loadCruiseSearchFiltersSuccess({ response: left }));
    const fixture = TestBed.createComponent(CruisesSearchFormComponent);
    const element: HTMLElement = fixture.nativeElement;
    const asked: CruiseSearchForm[] = [];
    const searched: CruiseSearchForm[] = [];
    fixture.componentInstance.selectActionEvent.subscribe((form) => asked.push(form));
    fixture.componentInstance.searchActionEvent.subscribe((form) => searched.push(form));
    await fixture.whenStable();
    // Labels are found by their ending, because the tests name only the last part of the
    // translation key.
    const select = (label: string) =>
      [...element.querySelectorAll('ion-select')].find((one) => one.label?.endsWith(label))!;
    const options = (label: string) =>
      [...select(label).querySelectorAll('ion-select-option')].map(
        (option) => `${option.textContent?.trim()}${option.disabled ? ' (not available)' : ''}`,
      );
    return {
      asked,
      options,
      // The button for the search counts too, not just the selects.
      isDisabled: () =>
        [...element.querySelectorAll<HTMLButtonElement>('ion-select, ion-button')].map((one) => one.disabled),
      async dispatch(action: object & { type: string }) {
        store.dispatch(action);
        await fixture.whenStable();
      },
      // The event is sent by hand in place of the overlay that a member would pick from.
      async pick(label: string, value: string) {
        select(label).dispatchEvent(new CustomEvent('ionChange', { detail: { value } }));
        await fixture.whenStable();
      },
      search() {
        element.querySelector('ion-button')!.click();
        return searched.at(-1);
      },
      element,
    };
  }
  const answer = (response: CruiseSearchCriteria) => loadCruiseSearchFiltersSuccess({ response });

  it('offers what the last visit has left, but takes its month only from this one', async () => {
    const form = await open();
    // Fjords are not available, yet are offered as a region like any other. Norden, in the same
    // state, is left out of the cruise lines below, and March stays listed but disabled.
    expect(form.options('region')).toEqual(['cruise_search_form.all_regions', 'Fjords', 'Islands']);
    expect(form.options('cruise_line')).toEqual(['cruise_search_form.all_label', 'Calder & Sons']);
    expect(form.options('sail_date')[1]).toBe('March 2027 (not available)');
    // April is selected in what was left, but the date remains "-1" since that answer came before
    // the form.
    expect(form.search()).toEqual(all);

    await form.dispatch(answer({ ...criteria }));
    expect(form.search()).toEqual({ ...all, date: '4/1/2027' });
    // Only the first answer sets the month of the form. May comes with the second, so the search
    // stays with April.
    await form.dispatch(answer({ months: [['5/1/2027', 2, 'May 2027']] }));
    expect(form.search()).toEqual({ ...all, date: '4/1/2027' });
  });

  it('asks for the options of a new region in the month that is selected, and then shows all', async () => {
    const form = await open();
    await form.dispatch(answer({ ...criteria }));
    await form.pick('cruise_line', '7');
    // The region "-1" goes out as an empty string when options are asked for.
    expect(form.asked).toEqual([{ ...all, region: '', cruiseLine: '7', date: '4/1/2027' }]);
    await form.pick('region', '2');
    expect(form.asked[1]).toEqual({ ...all, region: '2', date: '4/1/2027' });
    expect(form.search()).toEqual({ ...all, region: '2' });
    // Picking what is already chosen asks for nothing.
    await form.pick('region', '2');
    expect(form.asked.length).toBe(2);
  });

  it('keeps a choice listed that the engine offers no more', async () => {
    const form = await open();
    await form.pick('cruise_line', '7');
    await form.pick('sail_date', '5/1/2027');
    await form.dispatch(answer({ vendors: [[7, 1, 'Calder']], months: [['6/1/2027', 2, 'June 2027']] }));
    await form.dispatch(answer({}));
    expect(form.options('cruise_line')).toEqual(['cruise_search_form.all_label', 'Calder & Sons']);
    expect(form.options('sail_date')).toEqual(['cruise_search_form.all_label', 'May 2027']);
    expect(form.search()).toEqual({ ...all, cruiseLine: '7', date: '5/1/2027' });
    // Once it is no longer chosen, nothing keeps the old cruise line in the list.
    await form.pick('cruise_line', '');
    expect(form.options('cruise_line')).toEqual(['cruise_search_form.all_label']);
  });

  it('waits for the options, and no longer than for the failure', async () => {
    const form = await open();
    await form.dispatch(loadCruiseSearchFilters({ params: '' }));
    // As a set, all the controls have to agree; one that differs would add a second value.
    expect(new Set(form.isDisabled())).toEqual(new Set([true]));
    await form.dispatch(loadCruiseSearchFiltersFailure({ error: null }));
    expect(new Set(form.isDisabled())).toEqual(new Set([false]));
  });

  it('is not there without the engine', async () => {
    const settings = environment.cruiseExternalUrls as { searchCriteria: string };
    const { searchCriteria } = settings;
    onTestFinished(() => void (settings.searchCriteria = searchCriteria));
    // The component reads this setting while it is constructed, so it is emptied before open. The
    // environment is shared, hence the reset when the test ends.
    settings.searchCriteria = '';
    expect((await open()).element.textContent).toBe('');
  });
});
