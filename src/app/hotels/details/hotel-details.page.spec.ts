/*
 * Tests the page of a hotel through its requests, its dialogues and its DOM, with the real store
 * reducers and a fake HTTP backend. `open` builds the page, enters it, and returns the handles
 * with which a test goes on. A test then answers or fails the waiting requests by hand, in the
 * order it wants, and calls `settle` before it looks at the result. What the member does in
 * dialogues is queued in `answers` beforehand, and `opened` records their headings.
 */
import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { Component, input, NO_ERRORS_SCHEMA, output } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ActivatedRoute, Navigation, Params, Router } from '@angular/router';
import { provideState } from '@ngrx/store';
import { firstValueFrom, Subject } from 'rxjs';
import { dayFromToday } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { BeaconHelper } from '@app/core/fraud/beacon.helper';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { hotelFeatureKey, hotelReducers } from '@app/hotels/store/hotel.reducer';
import { provideTestPage } from '@app/testing/provide-test-page';
import { HotelGalleryComponent } from './gallery/hotel-gallery.component';
import { HotelDetailsAnalyticsService } from './hotel-details-analytics.service';
import { SentToHotel } from './hotel-details-params';
import { HotelDetailsPageComponent } from './hotel-details.page';
import { MapViewComponent } from './map/map-view.component';
import { HotelRoomsComponent, SelectedRoom } from './rooms/hotel-rooms.component';
import { Room } from './rooms/room.model';
import { ShareHotelComponent } from './share/share-hotel.component';

/**
 * Takes the place of the real list by using its selector, and shows just the type of each room and
 * whether it is outdated. It also provides itself as `HotelRoomsComponent`, so a query for that
 * class finds it.
 */
@Component({
  selector: 'orvo-hotel-rooms',
  template: `@for (room of rooms(); track room.room_id) {
    <h3>{{ room.type }}{{ isOutdated() ? ' (old)' : '' }}</h3>
  }`,
  providers: [{ provide: HotelRoomsComponent, useExisting: TestRoomsComponent }],
})
class TestRoomsComponent {
  readonly rooms = input<Room[]>([]);
  readonly isOutdated = input(false);
  readonly roomSelected = output<SelectedRoom>();
}

const paths = {
  details: /hotels\/[^/]+\.json$/,
  rooms: /rooms\.json$/,
  reviews: /hotel\/reviews$/,
  similar: /recommendations\/hotels$/,
};

describe('the page of a hotel', () => {
  const stay = { checkin: '2099-06-08', checkout: '2099-06-12', rooms: '1', 'guests[]': '2' };
  // Both mocks are shared by the tests, so `beforeEach` has to clear their calls.
  const tellFailure = vi.fn();
  const opened = vi.fn();
  /** What the member answers in the dialogues, in turn. One that cannot be fetched fails. */
  let answers: (object | undefined)[];
  // Tells the page whether the phone is online, whenever a test sends a value.
  let network: Subject<boolean>;

  // `link` becomes the fields of the route, and `info` what the app hands over with the
  // navigation. Both have to be there before the page is created.
  async function open(link: Params, info?: SentToHotel) {
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideState(hotelFeatureKey, hotelReducers),
        { provide: ActivatedRoute, useValue: { snapshot: { params: { id: '011H3', ...link } } } },
        { provide: AlertHelper, useValue: { tellFailure } },
        { provide: BeaconHelper, useValue: { setupRiskifiedBeacon: () => Promise.reject(new Error()) } },
        { provide: NetworkStatusService, useValue: { changes$: network } },
        {
          provide: DialogueService,
          useValue: {
            open: async (_: unknown, { heading }: { heading: string }) => {
              opened(heading);
              // With an empty queue the answer is undefined, as when the member closes the
              // dialogue without a choice.
              const answer = answers.shift();
              if (answer instanceof Error) throw answer;
              // A promise in the queue is awaited by whoever awaits this function, so a test can
              // keep a dialogue open.
              return answer;
            },
          },
        },
      ],
    });
    // Leaves out the heavy children; the schema lets their tags stand in the template as unknown
    // elements. The proxy gives a new mock for whatever method of the analytics the page calls.
    TestBed.overrideComponent(HotelDetailsPageComponent, {
      remove: {
        imports: [HotelGalleryComponent, HotelRoomsComponent, MapViewComponent, ShareHotelComponent],
        providers: [HotelDetailsAnalyticsService],
      },
      add: {
        imports: [TestRoomsComponent],
        providers: [
          { provide: HotelDetailsAnalyticsService, useValue: new Proxy({}, { get: () => vi.fn() }) },
        ],
        schemas: [NO_ERRORS_SCHEMA],
      },
    });
    // The navigation is faked just while the page is created, which is when it has to read `info`.
    const navigation = vi.spyOn(TestBed.inject(Router), 'currentNavigation');
    navigation.mockReturnValue({ extras: { info } } as Navigation);
    const fixture = TestBed.createComponent(HotelDetailsPageComponent);
    navigation.mockRestore();
    const element: HTMLElement = fixture.nativeElement;
    const api = TestBed.inject(HttpTestingController);
    const left = vi.fn();
    // Listens in the capture phase, so the click is stopped on its way down and never reaches the
    // back button. Leaving is counted instead of navigating.
    const goBack = (event: Event) => {
      if (!(event.target as Element).matches('ion-back-button')) return;
      event.stopPropagation();
      left();
    };
    element.addEventListener('click', goBack, { capture: true });
    // The timeout lets waiting promises finish first; then Angular renders what they have changed.
    const settle = async () => {
      await new Promise((later) => setTimeout(later));
      await fixture.whenStable();
    };
    // Ionic's lifecycle events are sent by hand, which lets a test put the page in the background
    // and bring it back.
    const go = async (event: 'ionViewWillEnter' | 'ionViewWillLeave') => {
      element.dispatchEvent(new Event(event));
      await settle();
    };
    await go('ionViewWillEnter');
    return {
      element,
      left,
      go,
      rooms: () => [...element.querySelectorAll('h3')].map(({ textContent }) => textContent),
      // Emits what the real list would for a chosen room, with the index fixed at 1.
      select: (room: object) =>
        fixture.debugElement
          .query(By.directive(TestRoomsComponent))
          .componentInstance.roomSelected.emit({ room, index: 1 }),
      /** Those that wait for an answer. */
      asked: (what: keyof typeof paths) => api.match(({ url }) => paths[what].test(url)),
      // Does nothing if the selector finds no element, so a wrong one shows only in later
      // expectations.
      tap: async (selector: string) => {
        element.querySelector<HTMLElement>(selector)?.click();
        await settle();
      },
      settle,
    };
  }
  const answer = (request: TestRequest, ...types: string[]) =>
    request.flush({ rooms: types.map((type) => ({ room_id: type, type })) });
  // Status 422 is the hotel's refusal, on which the page gives up the stay. A lost connection and
  // a 504, as in the next two, are no answer, and the page stays.
  const refuse = (request: TestRequest) => request.flush({}, { status: 422, statusText: 'Full' });
  const lose = (request: TestRequest) => request.error(new ProgressEvent('error'));
  const fail = (request: TestRequest) => request.flush('Gateway', { status: 504, statusText: 'Time-out' });
  const daysOf = ({ request }: TestRequest) => [
    request.params.get('checkin'),
    request.params.get('checkout'),
  ];

  beforeEach(() => {
    vi.clearAllMocks();
    answers = [];
    network = new Subject();
  });
  // The code of the dialogues is on its way, though none opens.
  afterEach(() => vi.dynamicImportSettled());

  // Counted from today, so the tests hold on whatever day they run.
  const [yesterday, in3Days, in4Days, in6Days] = [-1, 3, 4, 6].map((days) => dayFromToday(days));

  // Neither stay needs a question to the member. A checkin of yesterday is kept as written, and a
  // checkout before the checkin becomes one night.
  it.each([
    ['that began yesterday', [yesterday, in3Days], [yesterday, in3Days]],
    ['that ends before it begins', [in3Days, yesterday], [in3Days, in4Days]],
  ])('asks for the rooms of a stay %s', async (_, [checkin, checkout], days) => {
    const { asked } = await open({ checkin, checkout });
    expect(asked('rooms').map(daysOf)).toEqual([days]);
    expect(opened).not.toHaveBeenCalled();
  });

  const picked = { checkinIso: in4Days, checkoutIso: in6Days };
  // Without a choice by the member the stay begins in three days and keeps its length: May 1 to 4
  // is three nights, so it ends in six. A stay without days gets one night. A dialogue that fails
  // to load counts like one that is closed.
  it.each([
    ['has passed, a later one', ['2024-05-01', '2024-05-04'], undefined, [in3Days, in6Days]],
    ['has passed, a later one also offline', ['2024-05-01', '2024-05-04'], new Error(), [in3Days, in6Days]],
    ['has no days, a night', ['', ''], undefined, [in3Days, in4Days]],
    ['has passed, what the member picks', ['2024-05-01', '2024-05-04'], picked, [in4Days, in6Days]],
  ])('takes for a stay that %s', async (_, [checkin, checkout], pick, days) => {
    answers = [pick];
    const { asked, rooms, settle } = await open({ checkin, checkout });
    expect(opened.mock.calls).toEqual([['past_dates_title']]);
    // `asked` takes requests off the waiting list, so each is found once. The stay as written is
    // asked for too, ahead of the one that replaces it.
    const [asWritten, moved] = asked('rooms');
    expect([daysOf(asWritten), daysOf(moved)]).toEqual([[checkin, checkout], days]);
    // The refusal is for a stay that has been replaced. It must open no second dialogue, which the
    // last line checks.
    refuse(asWritten);
    answer(moved, 'King');
    await settle();
    expect(rooms()).toEqual(['King']);
    expect(opened).toHaveBeenCalledOnce();
  });

  it('shows the rooms of the newest stay, and until they come those of the first as old ones', async () => {
    const { asked, rooms, tap, settle } = await open(stay);
    answer(asked('rooms')[0], 'King');
    await settle();
    const changes = ['2099-07-01', '2099-08-01'].map((checkinIso) => ({
      ...{ checkinIso, checkoutIso: '2099-08-02', rooms: '2', 'guests[]': '2|1' },
    }));
    answers = [...changes];
    await tap('.stay button');
    // The second change comes while the rooms for the first are still awaited.
    await tap('.stay button');
    expect(rooms()).toEqual(['King (old)']);
    const [july, august] = asked('rooms');
    // The guests of each room travel as a repeated field: '2|1' becomes '2' and '1'.
    expect(august.request.params.getAll('guests[]')).toEqual(['2', '1']);
    answer(august, 'Twin');
    await settle();
    // The older request is answered last, and its rooms must not push out the newer ones.
    answer(july, 'Suite');
    await settle();
    expect(rooms()).toEqual(['Twin']);
  });

  it('leaves when the hotel refuses, but tells it only when it is in front', async () => {
    const { asked, go, left, settle } = await open(stay);
    await go('ionViewWillLeave');
    // Arrives in the background, so the page has to keep the refusal until it is entered again.
    refuse(asked('rooms')[0]);
    await settle();
    expect(opened).not.toHaveBeenCalled();
    await go('ionViewWillEnter');
    expect(opened.mock.calls).toEqual([['hotel_checkout.sold_out.title']]);
    expect(left).toHaveBeenCalledOnce();
    // Coming back must not ask again for rooms that were refused.
    expect(asked('rooms')).toEqual([]);
  });

  it('lets who already picks another stay go on when there is no room for this one', async () => {
    const { asked, left, rooms, settle, tap } = await open(stay);
    // Keeps the dialogue open until a value is sent, so that the refusal arrives while the member
    // is choosing.
    const pick = new Subject<object>();
    answers = [firstValueFrom(pick)];
    await tap('.stay button');
    refuse(asked('rooms')[0]);
    await settle();
    pick.next(picked);
    await settle();
    answer(asked('rooms')[0], 'King');
    await settle();
    expect(rooms()).toEqual(['King']);
    // Just the dialogue for the new stay has opened, none about the sold-out one.
    expect(opened.mock.calls).toEqual([['edit_search']]);
    expect(left).not.toHaveBeenCalled();
  });

  it('stays without an answer, and asks again for what is missing', async () => {
    // Only intervals are faked. `settle` waits on a real `setTimeout` and would hang if that were
    // faked too.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    const { asked, element, go, left, rooms, settle, tap } = await open(stay);
    const all = ['details', 'rooms', 'reviews', 'similar'] as const;
    // Expects exactly one waiting request of each kind and then ends them all. Each call thus
    // proves that the step before it has asked once for everything.
    const loseAll = async (end = lose) => {
      const requests = all.map((what) => asked(what));
      expect(requests.map(({ length }) => length)).toEqual([1, 1, 1, 1]);
      requests.flat().forEach(end);
      await settle();
    };
    await loseAll();
    expect(element.querySelector('ion-footer')?.textContent).toContain('hotel_details.not_loaded');
    await tap('ion-footer ion-button');
    await loseAll(fail);
    // Going offline and online again makes the page ask at once, without a tap.
    network.next(false);
    network.next(true);
    await loseAll();
    // Three seconds later it asks by itself.
    vi.advanceTimersByTime(3000);
    await loseAll();
    await go('ionViewWillLeave');
    network.next(true);
    await go('ionViewWillEnter');
    answer(asked('rooms')[0], 'King');
    asked('details')[0].flush({ name: 'Doca Azul' });
    await settle();
    expect(rooms()).toEqual(['King']);
    expect(element.querySelector('ion-footer')).toBeNull();
    // None of the failures has opened a dialogue or left the page.
    expect([opened, left].map(({ mock }) => mock.calls)).toEqual([[], []]);
  });

  it('tells once why the checkout has sent the member back, and no words of a link', async () => {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    // The same field comes both ways, but only the words handed over with the navigation may be
    // shown.
    const { go } = await open(
      { ...stay, alertErrorMessage: 'Any words of a link' },
      { alertErrorMessage: 'Too late' },
    );
    vi.advanceTimersByTime(500);
    // Entering again must not repeat the message.
    await go('ionViewWillLeave');
    await go('ionViewWillEnter');
    vi.advanceTimersByTime(500);
    expect(tellFailure.mock.calls).toEqual([['Too late', { buttons: ['okay'] }]]);
  });

  it('opens the checkout with its address, the room, and what the hotel has added', async () => {
    // `orvoId` says "null" and counts as absent. The latitude is given, the longitude is not,
    // which shows which of the two the hotel may fill in.
    const { asked, select, settle } = await open({ ...stay, orvoId: 'null', airline: 'NV', latitude: '1' });
    asked('details')[0].flush({ lat: 38.7, lng: -9.1, star_rating: 4 });
    answer(asked('rooms')[0], 'King');
    await settle();
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    select({ room_id: '041R2' });
    // The address wins over the hotel: latitude stays '1' although the hotel says 38.7, while
    // longitude and stars come from the answer. `toEqual` ignores fields that are undefined.
    expect(navigate.mock.calls[0][0]).toEqual([
      '/hotels/checkout',
      {
        ...stay,
        ...{ id: '011H3', airline: 'NV', latitude: '1', longitude: -9.1, star_rating: 4, currency: 'USD' },
        ...{ keyword: '', fromCard: '', cardLocation: '', cardType: '' },
        ...{ roomId: '041R2', index: 1 },
      },
    ]);
  });

  // The list needs more than one page and at least one review. A quote needs a rating of 7 or
  // more: 6.9 is too low.
  it.each([
    ['no list for a single page', { page: 1, pages: 1 }, [8], false, false],
    ['no list without reviews', { page: 1, pages: 2 }, [], false, false],
    ['a list, but quotes no bad review', { page: 1, pages: 2 }, [6.9, 5], true, false],
    ['a list, and quotes the first good word', { page: 1, pages: 2 }, [5, 10, 7, 9], true, true],
  ])('offers %s', async (_, pages, ratings, isListed, isQuoted) => {
    const { asked, element, settle } = await open(stay);
    answer(asked('rooms')[0], 'King');
    // A review with a 10 gets no text. In the last row 5 is too low and 10 has no words, so the 7
    // is quoted.
    const guest_reviews = ratings.map((rating) => ({ rating, pros: rating < 10 ? `Worth a ${rating}` : '' }));
    asked('reviews')[0].flush({ ...pages, rating: 8.6, review_count: 1234, guest_reviews });
    await settle();
    expect(!!element.querySelector('.reviews ion-button')).toBe(isListed);
    expect(element.querySelector('blockquote')?.textContent).toBe(isQuoted ? 'Worth a 7' : undefined);
  });

  // A low rating such as 4.1 shows only once enough guests have given it: nine are too few, ten
  // suffice. The 8.6 shows with three. Without a number there is no badge, whatever the count.
  it.each([
    [{ overall: 8.6, count: 3 }, true],
    [{ overall: 4.1, count: 9 }, false],
    [{ overall: 4.1, count: 10 }, true],
    [{ overall: null, count: 10 }, false],
    [undefined, false],
  ])('shows a rating of %o: %s', async (overallRating, isShown) => {
    const { asked, element, settle } = await open(stay);
    asked('details')[0].flush({ ratings: { guest: { overallRating } } });
    await settle();
    expect(!!element.querySelector('guest-reviews-badge')).toBe(isShown);
  });
});
