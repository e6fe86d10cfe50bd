/*
 * Runs the service within a bare page component, on the real store, and answers its HTTP requests
 * by hand. `open` logs a member in, lets the page enter and answers the first list request, so
 * each case starts with an empty list loaded. From there a case answers requests in the order in
 * which the service makes them, and checks the toast or the number of further requests.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { AddWatcherEvent } from '@app/hotels/card/watchlist-button.component';
import { provideTestPage } from '@app/testing/provide-test-page';
import { provideWatchlist } from '@app/watchlist/store/provide-watchlist';
import { WatchlistChangesService } from './watchlist-changes.service';

@Component({ template: '', providers: [WatchlistChangesService] })
class Page {
  readonly changes = inject(WatchlistChangesService);
}

describe('WatchlistChangesService', () => {
  const presentToast = vi.fn();
  // `expectOne` fails on none as well as on two, and takes the request out of the waiting ones. A
  // later call with the same method therefore finds only a newer request.
  const asked = (method: string) => TestBed.inject(HttpTestingController).expectOne({ method });
  const stay = { hotelId: 'H42', params: {} } as AddWatcherEvent;

  function open() {
    // One mock serves all cases, so the calls of the case before have to go.
    presentToast.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideWatchlist(),
        { provide: AlertHelper, useValue: { presentToast } },
      ],
    });
    // The list is only asked for when someone is logged in, so this comes before the page is made.
    TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user: {} as User }));
    const { componentInstance, nativeElement } = TestBed.createComponent(Page);
    nativeElement.dispatchEvent(new Event('ionViewWillEnter'));
    asked('GET').flush({ data: [] });
    return componentInstance.changes;
  }

  it('tells of each change, and loads the list anew', async () => {
    const changes = open();
    const added = changes.add(stay);
    asked('POST').flush({});
    await added;
    asked('GET').flush({ data: [{ id: 1, hotel_id: 'H42' }] });
    expect(presentToast).toHaveBeenLastCalledWith('watchlist.added_to_watchlist', '', '', 1000);

    const removed = changes.remove({ id: 1, hotelId: 'H42' });
    asked('DELETE').flush({});
    await removed;
    asked('GET');
    expect(presentToast).toHaveBeenLastCalledWith('watchlist.removed_from_watchlist', '', '', 1000);
  });

  // The number is how many further POSTs come: one only where the list arrived without the hotel.
  // The first row shows that a longer id which ends in the hotel's own counts as the same hotel.
  it.each([
    ['is on the list by then', { data: [{ id: 1, hotel_id: 'EAN:PKG:H42' }] }, 0],
    ['is not on the list', { data: [] }, 1],
    ['is on a list that stays away', null, 0],
  ])(
    'looks first where a list did not come, and watches nothing twice: the hotel %s',
    async (_, list, posts) => {
      const changes = open();
      const first = changes.add(stay);
      asked('POST').flush({});
      await first;
      asked('GET').flush(null, { status: 503, statusText: 'Down' });

      // Not awaited: in the row with a POST nobody answers it, and the promise would stay open.
      void changes.add(stay);
      asked('GET').flush(list);
      // `add` goes on in promise callbacks after the list's answer. Without this turn of the event
      // loop the count would be taken before a POST could be made.
      await new Promise((next) => setTimeout(next));
      expect(TestBed.inject(HttpTestingController).match({ method: 'POST' })).toHaveLength(posts);
    },
  );

  it('asks for no list when the session ends', () => {
    open();
    TestBed.inject(Store).dispatch(AuthApiActions.logout());
    // Fails if a request is still waiting, such as a list load set off by the logout.
    TestBed.inject(HttpTestingController).verify();
  });

  it('says nothing of a refused one', async () => {
    const added = open().add(stay);
    asked('POST').flush(null, { status: 422, statusText: 'No' });
    await added;
    expect(presentToast).not.toHaveBeenCalled();
  });
});
