import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { listOutline } from 'ionicons/icons';
import { debounceTime, delay, filter, fromEvent, scan, Subject } from 'rxjs';
import { money } from '@app/core/i18n/money';
import { loadingWhile } from '@app/core/pages/loading-while';
import { isOnShownPage } from '@app/core/pages/while-shown';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { SlideDirective } from '@app/core/widgets/slide.directive';
import { HotelCardSlimComponent } from '@app/hotels/card/hotel-card-slim.component';
import { Hotel } from '@app/hotels/card/hotel.model';
import { shownAmount } from '@app/hotels/card/shown-amount';
import { AddWatcherEvent, RemoveWatcherEvent } from '@app/hotels/card/watchlist-button.component';
import { currencyOf, HotelsMeta } from '@app/hotels/results/hotel-results.model';
import { mapWhile } from '@app/search-inputs/maps/map-while';
import { Degrees } from '@app/search-inputs/maps/map.model';
import { MapService } from '@app/search-inputs/maps/map.service';
import { Frame } from '@app/search-inputs/maps/spread';
import { MapNavigationsService, MapNavigationSource } from './map-navigations.service';
import { looksAlike, Mark, MarkedMap } from './marked-map';
import { isPlace, isPlaced, mostCards, PlacedHotel, shareOut, Shares } from './share-out';

/** Miles that a map without hotels shows when the search names none. */
const USUAL_RADIUS = 10;

/** The hotels of a search on a map, the best ones with their prices and as cards at its foot. */
@Component({
  selector: 'map-view-v2',
  imports: [
    HotelCardSlimComponent,
    IonFabButton,
    IonIcon,
    IonSkeletonText,
    NoContentComponent,
    SlideDirective,
    TranslatePipe,
  ],
  templateUrl: './map-view-v2.component.html',
  styleUrl: './map-view-v2.component.scss',
})
export class MapViewV2Component {
  readonly items = input.required<Hotel[]>();
  readonly hotelMeta = input<HotelsMeta | null>();
  /** The searched place. */
  readonly centerLat = input<Degrees>();
  readonly centerLng = input<Degrees>();
  /** Miles. */
  readonly radius = input<Degrees>();
  readonly guests = input('');
  /** A search is running. */
  readonly pending = input(false);
  readonly applyCredits = input(false);
  readonly streamingEnd = input(false);
  /** The `id` of the hotel that the member has opened last. */
  readonly hotelIdSelected = input<string>();

  readonly itemSelected = output<Hotel>();
  /** Back to the list. */
  readonly showList = output();
  readonly addWatcher = output<AddWatcherEvent>();
  readonly removeWatcher = output<RemoveWatcherEvent>();

  private readonly mapService = inject(MapService);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly place = viewChild.required<ElementRef<HTMLElement>>('place');
  private readonly appConfig = inject(Store).selectSignal(selectAppConfig);

  /** Not under the page that it has opened. */
  private readonly isPageShown = linkedSignal(isOnShownPage());
  private readonly movements = new Subject<void>();
  private readonly movement = toSignal(
    this.movements.pipe(
      debounceTime(300),
      scan((count) => count + 1, 0),
    ),
  );

  private readonly hotels = computed(() => this.items().filter(isPlaced));
  private readonly searched = computed(() => ({ latitude: this.centerLat(), longitude: this.centerLng() }));
  /** Where the map is built. */
  private readonly start = computed(() => {
    const opened = this.hotels().find(({ id }) => id === this.hotelIdSelected());
    return [opened?.location, this.searched(), this.hotels().at(0)?.location].find(isPlace);
  });
  private readonly map = mapWhile(
    () => this.isPageShown() && !!this.start(),
    () => this.build(),
  );
  /** It is known whether there can be a map. */
  private readonly isReady = linkedSignal<unknown, boolean>({
    source: this.map,
    computation: (map, previous) => !!previous?.value || map !== undefined,
  });

  private readonly shares = linkedSignal<PlacedHotel[], Shares>({
    source: () => {
      this.movement();
      const inView = this.map()?.inView(this.hotels());
      return inView?.length ? inView : this.hotels();
    },
    computation: (hotels, previous) =>
      shareOut(hotels, mostCards(this.appConfig()), previous?.value.selected ?? this.hotelIdSelected()),
  });
  /** The map draws them anew only when they look different. */
  private readonly marks = computed(
    () => {
      const { priced, dots } = this.shares();
      return [
        ...priced.map((hotel): Mark => ({ hotel, price: this.price(hotel) })),
        ...dots.map((hotel): Mark => ({ hotel })),
      ];
    },
    { equal: looksAlike },
  );
  /** Cards do not wait for a map that never comes. */
  protected readonly slides = computed(() => (this.isReady() ? this.shares().priced : []));
  protected readonly slide = computed(() =>
    this.slides().findIndex(({ id }) => id === this.shares().selected),
  );
  protected readonly isLoading = computed(
    () => this.pending() || (!this.isReady() && !!this.hotels().length),
  );

  constructor() {
    addIcons({ listOutline });
    // A tap on its ground makes the map forget which marker stands above the others.
    afterNextRender(() =>
      this.place().nativeElement.addEventListener('click', () => this.map()?.select(this.shares().selected)),
    );
    // It reaches also the maps of pages that lie further down.
    inject(MapNavigationsService)
      .getObservable()
      .pipe(
        filter((source) => source === MapNavigationSource.hotelDetails),
        delay(500),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.isPageShown.set(!this.host.closest('.ion-page-hidden')));
    fromEvent(window, 'resize')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.keepClearOfCard());

    effect(() => this.map()?.draw(this.marks(), (id) => this.select(id)));
    // The card has changed by then.
    afterRenderEffect(() => {
      // New markers know nothing of it.
      this.marks();
      this.map()?.select(this.shares().selected);
    });
    effect(() => {
      const searched = this.searched();
      if (isPlace(searched)) untracked(this.map)?.moveTo(searched);
    });
    effect(() => {
      if (!this.hotels().length) untracked(this.map)?.zoomTo(Number(untracked(this.radius)) || USUAL_RADIUS);
    });
    // Who does not want to wait taps it away, and has the hotels that are there already.
    loadingWhile(() => this.pending() && this.isPageShown() && { backdropDismiss: true });
  }

  /** The row may still hold hotels that have just gone. */
  protected selectSlide(index: number): void {
    const hotel: Hotel | undefined = this.slides()[index];
    if (hotel) this.select(hotel.id);
  }

  private select(selected: string): void {
    this.shares.update((shares) => ({ ...shares, selected }));
  }

  private build(): MarkedMap | null {
    const start = this.start();
    if (!start) return null;
    const { latitude, longitude } = start;
    const place = this.place().nativeElement;
    const drawn = this.mapService.buildMap(latitude, longitude, Number(this.radius()) || 3, place);
    const map = new MarkedMap(this.mapService, drawn, () => this.foot());
    map.onMove(() => this.movements.next());
    this.keepClearOfCard(map);
    return map;
  }

  private keepClearOfCard(map = this.map()): void {
    const card = this.host.querySelector('.selected orvo-hotel-card-slim, .placeholder');
    if (card) map?.keepClearOf(card.getBoundingClientRect(), this.host.getBoundingClientRect());
  }

  /** The button and the card, which may still glide to its place. */
  private foot(): Frame[] {
    const [button, row, card] = ['ion-fab-button', 'ul', '.selected orvo-hotel-card-slim'].map((part) =>
      this.host.querySelector(part)?.getBoundingClientRect(),
    );
    if (!button || !row || !card) return [];
    return [button, { x: row.x, width: row.width, y: card.y, height: card.height }];
  }

  private price({ display_rate, display_rate_with_credits }: Hotel): string {
    const rate = shownAmount(this.applyCredits(), display_rate, display_rate_with_credits);
    return display_rate ? money(rate, currencyOf(this.hotelMeta())) : '…';
  }
}
