/*
 * Checks when the map page builds its map, when it takes it down and what it reports on leaving. A
 * fake map service records the maps, and fake timers stand in for the delay.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { MapNavigationsService, MapNavigationSource } from '@app/hotels/results/map/map-navigations.service';
import { MapService } from '@app/search-inputs/maps/map.service';
import { FakeMapService } from '@app/testing/fake-maps';
import { provideTestPage } from '@app/testing/provide-test-page';
import { HotelDetailsMapPageComponent } from './hotel-details-map.page';

describe('HotelDetailsMapPageComponent', () => {
  // Shared by the tests, so it is reset before each.
  const left = vi.fn();

  function open(params: object) {
    const maps = new FakeMapService();
    // The params are text, as they would be in a real address.
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        { provide: MapService, useValue: maps },
        { provide: ActivatedRoute, useValue: { snapshot: { params } } },
      ],
    });
    // Subscribed before the page exists, so that nothing it reports is missed.
    TestBed.inject(MapNavigationsService).getObservable().subscribe(left);
    const fixture = TestBed.createComponent(HotelDetailsMapPageComponent);
    fixture.detectChanges();
    // Called by hand, since no router outlet is there to run Ionic's page events.
    fixture.componentInstance.ionViewDidEnter();
    return {
      ...maps,
      page: fixture.componentInstance,
      title: fixture.nativeElement.querySelector('ion-title'),
    };
  }

  beforeEach(() => {
    vi.useFakeTimers();
    left.mockReset();
  });

  it('shows the hotel a second after it was opened, and tells when the member leaves', async () => {
    const { maps, page, title } = open({ lat: '38.7', lng: '-9.1', hotelName: 'Doca Azul', starRating: '3' });
    expect(title.textContent).toContain('Doca Azul');
    // The delay is 1000 milliseconds: at 900 there is no map yet, at 1100 there is one.
    await vi.advanceTimersByTimeAsync(900);
    expect(maps).toEqual([]);
    await vi.advanceTimersByTimeAsync(200);
    expect(maps.map(({ center }) => center)).toEqual([[38.7, -9.1]]);
    expect(maps[0].markers).toHaveLength(1);

    page.ionViewWillLeave();
    expect(left).toHaveBeenCalledExactlyOnceWith(MapNavigationSource.hotelMapDetails);
    // The map goes with this event and not with the one before it; advancing by 0 lets the pending
    // work run.
    page.ionViewDidLeave();
    await vi.advanceTimersByTimeAsync(0);
    expect(maps[0].isThere).toBe(false);
  });

  it('builds no map for who leaves at once', async () => {
    const { maps, page } = open({ lat: '38.7', lng: '-9.1' });
    // Half the delay. The 5000 that follow would show a timer that was not cleared.
    await vi.advanceTimersByTimeAsync(500);
    page.ionViewWillLeave();
    await vi.advanceTimersByTimeAsync(5000);
    expect(maps).toEqual([]);
  });

  it('has neither map nor title without a place', async () => {
    // Number('north') is NaN, so there is no place, and the title is left out even though a name
    // was given.
    const { maps, title } = open({ lat: 'north', lng: '-9.1', hotelName: 'Doca Azul' });
    await vi.advanceTimersByTimeAsync(5000);
    expect([maps, title]).toEqual([[], null]);
  });
});
