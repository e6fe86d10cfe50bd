/*
 * Renders the slim card with a test store and reads its text and pictures as its inputs change.
 * One fixture serves all steps of a test, so the steps build on each other and their order
 * matters.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { provideWatchlist } from '@app/watchlist/store/provide-watchlist';
import { HotelCardSlimComponent } from './hotel-card-slim.component';
import { Hotel } from './hotel.model';

/**
 * The total is 4 nights of 118.4. Amounts are shown without decimals, so the tests look for 118
 * and 474.
 */
const hotel = {
  id: '011X1',
  name: 'Hotel Ribeira Nova',
  image: '//pictures.example/front.webp',
  display_rate: 118.4,
  retail_rate: 152,
  total: 473.6,
  nights: 4,
  number_of_rooms: 1,
} as Hotel;

describe('the slim card of a hotel', () => {
  let fixture: ComponentFixture<HotelCardSlimComponent>;
  // Inputs stay set from one call to the next within a test, so a later call names only what
  // changes.
  const show = async (inputs: Record<string, unknown>) => {
    setInputs(fixture, inputs);
    await fixture.whenStable();
    return fixture.nativeElement.textContent.replace(/\s+/g, ' ') as string;
  };

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideTestPage(), provideWatchlist()] });
    fixture = TestBed.createComponent(HotelCardSlimComponent);
  });

  it('names the price of a night once the results are complete', async () => {
    expect(await show({ hotel })).toMatch(/23% savings \/night total \$474/);
    expect(fixture.nativeElement.querySelector('ion-skeleton-text')).not.toBeNull();
    // Savings and total were there before. The end of the stream only puts the rate in place of
    // its skeleton.
    expect(await show({ streamingEnd: true })).toMatch(/23% savings\$118 \/night total \$474/);
    expect(fixture.nativeElement.querySelector('ion-skeleton-text')).toBeNull();
    // The stream has still ended here, so it is the missing rate alone that brings the skeleton
    // back.
    await show({ hotel: { ...hotel, display_rate: undefined } });
    expect(fixture.nativeElement.querySelector('ion-skeleton-text')).not.toBeNull();
  });

  it('shows amounts with credits where there are any, in the currency of the results', async () => {
    const meta = { summary: { applied_currency_exchange_rate: { to: 'EUR' } } };
    // Credits are on, but this hotel has no amounts with credits, so the plain ones are shown.
    expect(await show({ hotel, meta, streamingEnd: true, applyCredits: true })).toMatch(/23% .*€118 .*€474/);
    // 87.2 and 348.6 become €87 and €349. The `null` percentage must remove the savings, not bring
    // back the 23% of the plain rate.
    const credited = {
      ...hotel,
      display_rate_with_credits: 87.2,
      total_with_credits: 348.6,
      savings_percent_with_credits: null,
    };
    const text = await show({ hotel: credited });
    expect(text).toMatch(/€87 .*€349/);
    expect(text).not.toContain('savings');
  });

  it('shows the first picture, and what is special about the hotel', async () => {
    // A function, because the address must be read again after each rendering.
    const picture = () => fixture.nativeElement.querySelector('img').src;
    expect(await show({ hotel })).not.toMatch(/all_inclusive_badge|new_hotel|miles_from_destination/);
    expect(picture()).toMatch(/\/\/pictures.example\/front.webp$/);
    // `image` is still set, so this also shows that the first of `images` goes before it. The
    // distance of 0.64 is shown as 0.6.
    const special = {
      ...hotel,
      images: ['//pictures.example/pool.webp', '//pictures.example/room.webp'],
      accommodation_type: { id: 1 },
      feature: { newly_built: true, hotelAttributes: { builtYear: 2026 } },
      distance: 0.64,
    };
    expect(await show({ hotel: special })).toMatch(
      /all_inclusive_badge.*new_hotel.*0\.6 miles_from_destination/,
    );
    expect(picture()).toMatch(/pool.webp$/);
  });
});
