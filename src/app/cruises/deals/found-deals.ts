import { computed, inject, Injectable, Signal, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Params, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { combineLatest, forkJoin, map, Observable, of, tap } from 'rxjs';
import { needs } from '@app/core/http/needs';
import { environment } from '@app/core/settings/environment';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { LastingRequest } from '@app/core/store/lasting-request';
import { StoryblokHelper } from '@app/cruises/cms/storyblok.helper';
import { StoryblokService } from '@app/cruises/cms/storyblok.service';
import { CruiseDealsAnalyticsService } from './cruise-deals-analytics.service';
import { CruiseDeal, DatasourceEntry } from './cruise-deal.model';
import { DealFilters, dealFilters } from './deal-filters';
import { memberCruises } from './member-cruises';

const DEALS_PER_PAGE = 12;
const { version } = environment.storyblok;

/** What the CMS has for the member: the deals that fit `filters`, page by page, and the lists that go with them. */
@Injectable()
export class FoundDeals {
  private readonly storyblokService = inject(StoryblokService);
  private readonly storyblokHelper = inject(StoryblokHelper);
  private readonly analytics = inject(CruiseDealsAnalyticsService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  readonly member = memberCruises(inject(Store).selectSignal(selectUser)());

  /** All parameters of the page's address. */
  readonly params: Signal<Params>;
  readonly filters = computed(() => dealFilters(this.params()), {
    equal: (one, other) => JSON.stringify(one) === JSON.stringify(other),
  });
  /** The newest one that has come. */
  readonly currentPage = signal(1);
  readonly cruiseLines = this.datasource('cruise-line', (lines) =>
    this.storyblokHelper.orderDataEntriesBy(lines, 'name'),
  );
  readonly chips = this.datasource('cruise-filter-tags');
  private totalPages = 1;
  /** Editors take the whole page away by its story, of which nothing shows. */
  private isPageThere = false;

  constructor() {
    const { queryParams, params, snapshot } = this.route;
    // Links from outside the app have theirs in the path.
    const either = (given: Params, ofPath: Params) => (Object.keys(given).length ? given : ofPath);
    this.params = toSignal(combineLatest([queryParams, params]).pipe(map((both) => either(...both))), {
      initialValue: either(snapshot.queryParams, snapshot.params),
    });
    this.cruiseLines.send();
    this.chips.send();
  }

  /** In the address, so that whoever comes back to it finds the same deals. */
  narrow(key: keyof DealFilters, value?: string): void {
    // Without any parameter behind it, those of the path would count again.
    const none = Object.keys(this.route.snapshot.params).length ? '' : null;
    const queryParams = { ...this.params(), [key]: value ?? none };
    void this.router.navigate([], { relativeTo: this.route, queryParams });
  }

  get name(): string {
    return `cruises ${JSON.stringify(this.filters())}`;
  }

  readonly load = (page: number): Observable<CruiseDeal[]> => {
    const deals$ = this.storyblokService.getStories(this.query(page)).pipe(
      map(({ data, headers }) => {
        this.currentPage.set(page);
        this.totalPages = Math.ceil(Number(headers['total']) / DEALS_PER_PAGE) || 1;
        return data.stories.map(({ content }) => content);
      }),
    );
    const answers$ = forkJoin([deals$, this.isPageThere ? of(true) : this.pageStory()]);
    return answers$.pipe(
      map(([deals]) => deals),
      tap((deals) => {
        const first = (page - 1) * DEALS_PER_PAGE + 1;
        this.analytics.logViewItemList(deals, page, first, this.member.lineOfBusiness);
      }),
    );
  };

  readonly idOf = ({ _uid }: CruiseDeal): string => _uid;
  readonly mayGoOn = (): boolean => this.currentPage() < this.totalPages;

  private query(page: number) {
    const filters = Object.entries({ deal_type: this.member.dealTypes, ...this.filters() });
    return {
      version,
      filter_query: Object.fromEntries(filters.map(([key, value]) => [key, { in: value }])),
      starts_with: 'cruises/deals',
      per_page: DEALS_PER_PAGE,
      page,
    };
  }

  private pageStory(): Observable<unknown> {
    return this.storyblokService.getStory<{ content_1: unknown[] }>('cruises', { version }).pipe(
      needs({ story: { content: { content_1: [] } } }),
      tap(() => (this.isPageThere = true)),
    );
  }

  private datasource(slug: string, inOrder = (entries: DatasourceEntry[]) => entries) {
    const untilGone = takeUntilDestroyed<DatasourceEntry[]>();
    const read = () =>
      this.storyblokService.getDatasource(slug).pipe(
        untilGone,
        map((entries) => {
          // It says the same where it could not be read. What has come before stays then.
          if (!entries.length) throw new Error(`${slug} is empty`);
          return inOrder(entries);
        }),
      );
    return new LastingRequest<DatasourceEntry[], []>(read).beginWith(slug);
  }
}
