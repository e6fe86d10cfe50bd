/*
 * Ties together the list of deals, the chips that narrow it and the search form. A chip changes
 * the filters in FoundDeals, and that change, not the click, renews the list. The form's options
 * are a request of their own, sent at the start, whenever deals are shown anew and when the form
 * changes, and repeated after failures. A search itself happens at the partner's site, opened with
 * the same kind of query that loads the options.
 */
import { Component, effect, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { skip } from 'rxjs';
import { GrowingList } from '@app/core/pages/growing-list';
import { GrowingListComponent } from '@app/core/pages/growing-list.component';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { BrowserService } from '@app/core/services/browser.service';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { answerOf } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { CruiseSearchForm } from '@app/cruises/search/cruise-search.model';
import { CruisesHelper } from '@app/cruises/search/cruises.helper';
import { CruisesSearchFormComponent } from '@app/cruises/search/cruises-search-form.component';
import {
  loadCruiseSearchFilters,
  loadCruiseSearchFiltersFailure,
  loadCruiseSearchFiltersSuccess,
} from '@app/cruises/search/search-filters.actions';
import { selectCruiseSearchFiltersResponse } from '@app/cruises/store/cruises.selectors';
import { CruisesCardStoryblokComponent } from './cruise-card.component';
import { CruiseDealsAnalyticsService } from './cruise-deals-analytics.service';
import { CruiseFilterComponent } from './cruise-filter.component';
import { CruiseSkeletonComponent } from './cruise-skeleton.component';
import { DealFilters } from './deal-filters';
import { FoundDeals } from './found-deals';

/** Cruise deals, the chips that narrow them, and the search at the partner's site. */
@Component({
  selector: 'cruises-storyblok-component',
  imports: [
    CruiseFilterComponent,
    CruisesCardStoryblokComponent,
    CruisesSearchFormComponent,
    CruiseSkeletonComponent,
    GrowingListComponent,
    NoContentComponent,
  ],
  templateUrl: './cruises-storyblok.component.html',
  styleUrl: './cruises-storyblok.component.scss',
  providers: [CruiseDealsAnalyticsService, FoundDeals],
})
export class CruisesStoryblokComponent {
  private readonly store = inject(Store);
  private readonly browserService = inject(BrowserService);
  private readonly cruisesHelper = inject(CruisesHelper);
  private readonly analytics = inject(CruiseDealsAnalyticsService);
  /**
   * Exists once the view does, so it must not be read in the constructor. `showDeals` reads it,
   * which is why that runs for later changes of the filters and not at the start.
   */
  private readonly list = viewChild.required(GrowingListComponent);

  protected readonly found = inject(FoundDeals);
  protected readonly member = this.found.member;
  protected readonly cruisesDeals = new GrowingList(this.found);

  private readonly criteria = this.store.selectSignal(selectCruiseSearchFiltersResponse);

  private readonly searchOptions = new OwnRequest(
    answerOf(loadCruiseSearchFiltersSuccess, loadCruiseSearchFiltersFailure),
  );

  constructor() {
    void inject(SmartlookHelper).customEvent('Cruises Page View');
    this.loadDefaultOptions();
    // `toObservable` also emits the filters the page starts with. Without the skip, the options
    // just requested would be loaded again and the list renewed for no change.
    toObservable(this.found.filters)
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe(() => this.showDeals());
    onNetworkReturn(() => this.searchOptions.retry());
    // Runs again when a signal it has read changes. The cleanup comes before the next run and when
    // the component goes, so at most one retry waits and none fires after the page has gone.
    effect((onCleanup) => {
      // Those of an earlier visit will do. Without any, the form can't be used.
      if (!this.searchOptions.failure() || this.criteria().zones) return;
      const next = setTimeout(() => this.searchOptions.retry(), 5000);
      onCleanup(() => clearTimeout(next));
    });
  }

  protected applyInternalFilter(tag: keyof DealFilters, value?: string): void {
    // The address stays the same, but they come anew.
    if (value === this.found.filters()[tag]) this.showDeals();
    this.found.narrow(tag, value);
  }

  protected selectOnFormChanges(values: Partial<CruiseSearchForm>): void {
    this.searchOptions.send(loadCruiseSearchFilters({ params: this.engineQuery(values) }));
  }

  protected redirectToExternalSearch(values: CruiseSearchForm): void {
    // The loaded options go along because the event names the region and the cruise line, while
    // the form holds just their values.
    this.analytics.logSearch(values, this.criteria(), this.member.lineOfBusiness);
    void this.browserService.openUrl(`${this.member.engine.url}?${this.engineQuery(values)}`);
  }

  private showDeals(): void {
    // The form's options go back to those of the default sail date together with the list.
    this.loadDefaultOptions();
    this.cruisesDeals.renew();
    this.list().scrollToTop();
  }

  private loadDefaultOptions(): void {
    this.selectOnFormChanges({ date: this.cruisesHelper.getDefautSailDate() });
  }

  /**
   * Shared by the options request and the address of the search, so both carry the member's skin
   * and pin in the same form.
   */
  private engineQuery(values: Partial<CruiseSearchForm>): string {
    const { engine, pin } = this.member;
    return this.cruisesHelper.generateTravTechParams(engine.skin, pin, values);
  }
}
