/*
 * Checks that a recent search or view shows the same days on its slide as on the page it opens,
 * and that the page gets the right guests, place, hotel id and currency. The tests share one
 * sample of each kind and change single fields by spreading them into a copy.
 */
import {
  RecentHotelSearch,
  RecentHotelView,
} from '@app/core/store/shared/recent-searches/recent-search.model';
import { searchOf, searchSlides, viewOf, viewSlides } from './recent-slides';

/**
 * Its checkin is a day in words and its checkout a midnight in UTC. Both have to come out as plain
 * days, 2027-06-07 and 2027-06-11.
 */
const search: RecentHotelSearch = {
  destination: 'Lisbon, Portugal',
  latitude: 38.7,
  longitude: -9.1,
  travelers: '2,5-1',
  checkin: '7 de jun de 2027',
  checkout: '2027-06-11T00:00:00Z',
  rooms: 2,
  image: 'pictures.test/lisbon.webp',
};
/**
 * The comma in the name has to stay in the title, whereas a search is cut at its first comma.
 */
const view: RecentHotelView = {
  hotel_id: '12',
  name: 'Casa, do Miradouro',
  ratings: 4,
  destination: 'Lisbon, Portugal',
  checkin: '2027-06-07',
  checkout: '2027-06-11',
  rooms: 2,
  travelers: '2-1',
  currency: 'EUR',
  image: '',
};

describe('recent searches and views', () => {
  afterEach(() => void vi.unstubAllEnvs());

  it.each(['Pacific/Auckland', 'America/Los_Angeles'])('show and open the same days in %s', (zone) => {
    // One zone is ahead of UTC, the other behind. Midnight UTC of June 11 is still June 10 in Los
    // Angeles, so reading the checkout in local time would show the wrong day there.
    vi.stubEnv('TZ', zone);
    const days = { checkin: '2027-06-07', checkout: '2027-06-11' };
    const slides = [...searchSlides([search]), ...viewSlides([view])];
    expect(slides).toMatchObject([
      { title: 'Lisbon', background: expect.stringMatching(/:\/\/pictures.test\/lisbon.webp$/), ...days },
      { title: 'Casa, do Miradouro', background: expect.stringMatching(/^assets\/.*webp$/), ...days },
    ]);
    expect(searchOf(search)).toMatchObject({ checkinIso: days.checkin, checkoutIso: days.checkout });
    expect(viewOf(view)).toMatchObject(days);
  });

  it('open with the guests of each room, and with nothing that is not known', () => {
    // The dash between rooms changes, the comma within a room stays.
    expect(searchOf(search)).toMatchObject({ 'guests[]': '2,5|1', rooms: 2 });
    expect(viewOf(view)).toMatchObject({ 'guests[]': '2|1', rooms: 2 });
    expect(searchOf({ ...search, travelers: '' })).toMatchObject({ 'guests[]': '2' });

    expect(searchOf({ ...search, countryCode: '', locationType: '' })).not.toHaveProperty('locationType');
    // With both known, the country goes out under another name than it came in with.
    const place = { countryCode: 'PT', locationType: 'city' };
    expect(searchOf({ ...search, ...place })).toMatchObject({
      locationCountryCode: 'PT',
      locationType: 'city',
    });
  });

  it('open a hotel by the id that stands in for its own, in the currency of the member', () => {
    expect(viewOf(view)).toMatchObject({ id: '12', hotel_service_id: '12', currency: 'EUR' });
    // The displayable id wins over hotel_id under both keys, and the currency passed in wins over
    // the one kept with the view.
    expect(viewOf({ ...view, displayable_id: 'H-12' }, 'CAD')).toMatchObject({
      id: 'H-12',
      hotel_service_id: 'H-12',
      currency: 'CAD',
    });
  });
});
