/*
 * Shows the cars for the search in the address, page by page, and leads on to the checkout of one
 * of them. A single `carSearch` object holds the state of the request: `load` writes the page
 * number into it, the filters change it, and the next request is made from it. Each answer gives
 * its cars to the growing list and its meta to a signal, which tells whether there are more pages
 * and what can be filtered.
 */
import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { map, Observable, tap } from 'rxjs';
import { CarCardComponent } from '@app/cars/card/car-card.component';
import { CarSkeletonComponent } from '@app/cars/card/car-skeleton.component';
import { KnownCar } from '@app/cars/checkout/known-car';
import { CarSearch } from '@app/cars/search/car-search.model';
import { CarsSearchService } from '@app/cars/search/cars-search.service';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { GrowingList } from '@app/core/pages/growing-list';
import { GrowingListComponent } from '@app/core/pages/growing-list.component';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { selectMemberCurrency } from '@app/core/store/auth/auth.selectors';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { RemoteCardComponent } from '@app/home/remote-cards/remote-card.component';
import { CarResultsAnalyticsService } from './car-results-analytics.service';
import { Car, CarsMeta } from './car.model';

const loadCheckout = () => import('@app/cars/checkout/car-checkout.page');
/**
 * Used both for fetching ahead and for opening the dialogue, so the two ask for the same module.
 */
const loadFilters = () =>
  import('@app/cars/filters/car-filters.component').then((m) => m.CarFiltersComponent);

/** The cars of all companies that a search finds. */
@Component({
  selector: 'orvo-car-results',
  imports: [
    CarCardComponent,
    CarSkeletonComponent,
    GrowingListComponent,
    NoContentComponent,
    PAGE_PARTS,
    RemoteCardComponent,
    TranslatePipe,
  ],
  templateUrl: './car-results.page.html',
  styleUrl: './car-results.page.scss',
  providers: [CarResultsAnalyticsService],
})
export class CarResultsComponent {
  private readonly carsSearchService = inject(CarsSearchService);
  private readonly dialogues = inject(DialogueService);
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  protected readonly analytics = inject(CarResultsAnalyticsService);

  /**
   * Later entries win: the address may override the page size, but not the currency, which is the
   * member's. It is read once, so a later change of currency doesn't reach this search.
   */
  protected readonly carSearch = new CarSearch({
    pageSize: inject(Platform).is('tablet') ? 15 : 9,
    ...inject(ActivatedRoute).snapshot.params,
    currencyCode: inject(Store).selectSignal(selectMemberCurrency)(),
  });
  /** That of the newest answer. */
  protected readonly meta = signal<CarsMeta | undefined>(undefined);
  protected readonly cars = new GrowingList<Car>({
    load: (page) => this.load(page),
    idOf: ({ id }) => id,
    // Until an answer has brought its meta, the total counts as 0. With 3 pages in total, page 2
    // may go on and page 3 may not.
    mayGoOn: () => this.carSearch.pageNumber < (this.meta()?.total_pages ?? 0),
  });
  protected readonly resultsFromFilters = signal(false);

  constructor() {
    inject(BackgroundService).fetchAhead(loadCheckout, loadFilters);
    // The promotion among the cars is known before them, and so pushes none of them away.
    void inject(RemoteConfigService).fetchAndActivate();
    this.analytics.logOpened();
  }

  protected async openFilters(): Promise<void> {
    // The dialogue gets the live search, which is why it has to work on a copy of the filters.
    const chosen = await this.dialogues.open(loadFilters(), {
      heading: _('filter_plural'),
      inputs: { carSearch: this.carSearch, meta: this.meta() },
    });
    // Closed without a choice, so the search and the list stay as they are.
    if (!chosen) return;
    this.resultsFromFilters.set(true);
    // The search has to change before the list is renewed, because `load` builds its request from
    // it.
    this.carSearch.update(chosen);
    this.cars.renew();
  }

  protected openCar(car: Car): void {
    const params = this.carSearch.toCheckoutParams(car.id);
    // The address carries the params made from the car's id, and `info` the car itself for the
    // first view.
    void this.router.navigate(['/cars/checkout', params], { info: car satisfies KnownCar });
    this.analytics.logSelected(car, this.carSearch.pickupLocation);
  }

  /** It comes back as it was left. */
  protected updateSearch(): void {
    void this.nav.navigateBack('/cars');
  }

  private load(page: number): Observable<Car[]> {
    // Set before the request, which reads it, and compared with the total in `mayGoOn` afterwards.
    this.carSearch.pageNumber = page;
    // `finalize` runs when the request completes, fails or is cancelled, so the response time is
    // reported in each of these cases. The meta changes with an answer only.
    return this.carsSearchService.get(this.carSearch).pipe(
      tap({ next: ({ meta }) => this.meta.set(meta), finalize: this.analytics.logResponse }),
      map(({ data }) => data),
    );
  }
}
