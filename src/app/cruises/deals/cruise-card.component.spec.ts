/*
 * Renders the deal card with a few CMS fields at a time and checks what reaches the DOM, and what
 * a click on its button sets off. Analytics, session recording and browser are replaced by spies
 * that all tests share, which is why their calls are cleared before each one. `show` fills in the
 * inputs that a test doesn't care about and returns the rendered card. Texts are compared as
 * translation keys, which is what the translate pipe gives back where it has no translation.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { BrowserService } from '@app/core/services/browser.service';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { CruisesCardStoryblokComponent } from './cruise-card.component';
import { CruiseDeal } from './cruise-deal.model';

const analytics = { logSelectItem: vi.fn() };
const recording = { customEvent: vi.fn() };
const browser = { openUrl: vi.fn(), openWindow: vi.fn() };

beforeEach(() => {
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(),
      { provide: AnalyticsService, useValue: analytics },
      { provide: SmartlookHelper, useValue: recording },
      { provide: BrowserService, useValue: browser },
    ],
  });
});

/**
 * What a test passes in `deal` is laid over a deal that has just an id. The inputs are set before
 * the first rendering is awaited, because a required input throws when it is read without a value.
 */
async function show(deal: Partial<CruiseDeal>) {
  const fixture = TestBed.createComponent(CruisesCardStoryblokComponent);
  setInputs(fixture, {
    deal: { _uid: 'd1', ...deal },
    cardIndex: 12,
    currentPage: 2,
    cruiseLineOptions: [{ id: 1, name: 'Norden Coast', value: 'norden' }],
    skinId: '636',
    lineOfBusiness: 'Voyages',
  });
  await fixture.whenStable();
  const card: HTMLElement = fixture.nativeElement;
  // Line breaks and indents of the template shrink to single spaces, so expectations don't depend
  // on its layout.
  const texts = (selector: string) =>
    [...card.querySelectorAll(selector)].map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim());
  return { card, texts, button: card.querySelector('ion-button')! };
}

it('reads numbers also from texts, and shows only what is offered', async () => {
  const { texts, card } = await show({
    savings: '250',
    cruise_line: 'norden',
    choose_a_lead_rate: 'balcony_rate',
    balcony_rate: '1299',
    inside_rate: 749,
    oceanview_rate: '0',
    suite_rate: '',
  });
  expect(texts('.rate b')).toEqual(['$1299']);
  // The order is that of the card's own cabin table, not that of the deal's fields: inside comes
  // first although balcony is given first. Oceanview, at "0", drops out.
  expect(texts('dt')).toEqual(['cruise_card.inside_rate', 'cruise_card.balcony_rate']);
  expect(texts('dd')).toEqual(['$749', '$1299']);
  expect(texts('.picture span')).toEqual(['Norden Coast', 'cruise_card.save_up']);
  expect(card.querySelectorAll('img')).toHaveLength(0);
});

// Each field is there but comes to nothing: "unknown" matches no cruise line, savings of "0" count
// as none, the lead rate names a field the deal lacks, the itinerary has no text, and the offer's
// details lack the tag that would show them.
it('is hardly more than a title where a deal has nothing else', async () => {
  const { card, texts } = await show({
    headline: 'Somewhere',
    ship_image: { filename: '' },
    cruise_line: 'unknown',
    savings: '0',
    choose_a_lead_rate: 'suite_rate',
    itinerary: [{ value: ' ' }, {}],
    special_deals_details: [{ value: 'Not this time' }],
    tags: '',
  });
  expect(card.querySelectorAll('.picture, .badges, .rate, details, .departures, .terms')).toHaveLength(0);
  expect(texts('h2, ion-button')).toEqual(['Somewhere', 'cruise_card.booking_button']);
});

it('does without the lists that an editor has left alone', async () => {
  const { texts } = await show({
    tags: ['is_there_a_special_offer'],
    special_deals_details: '',
    itinerary: '',
  });
  // The badge hangs on the tag alone. The details need lines as well, and there are none.
  expect(texts('.badge, details')).toEqual(['cruise_card.special_offer']);
});

it('marks a deal by its tags, in their order', async () => {
  const { card, texts, button } = await show({
    tags: [
      'call_in_only_deal',
      'add_friends_and_family_tag',
      'add_orvo_exclusive_tag',
      'unlimited_additional_cabins',
      'is_there_a_special_offer',
      'of_next_year',
    ],
    special_deals_details: [{ value: '$100 <b>credit</b>' }],
  });
  // Friends & Family comes first because its tag does, though the card's table of ribbons lists it
  // second. "of_next_year" is in neither table and leaves no trace.
  expect([...card.querySelectorAll('img')].map(({ alt }) => alt)).toEqual([
    'Friends & Family',
    'ORVO Exclusive',
  ]);
  expect(texts('.badges .badge')).toEqual(['cruise_card.unlimited_cabins', 'cruise_card.special_offer']);
  // Offer details are shown as text, so their tags appear literally, whereas the itinerary is
  // rendered as markup.
  expect(texts('ul li')).toEqual(['$100 <b>credit</b>']);
  expect(button.fill).toBe('outline');
});

it('shows the itinerary as markup that can do nothing', async () => {
  // Angular's sanitizer warns on the console in development mode when it strips something. The spy
  // keeps that out of the test output and shows that stripping took place.
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const { card } = await show({
    itinerary: [
      { value: '<b>Port Maren</b><script>steal()</script>' },
      { value: '  ' },
      { value: '<img src="x" onerror="steal()">' },
    ],
  });
  const lines = [...card.querySelectorAll('ol li')].map(({ innerHTML }) => innerHTML);
  // The script goes with its content, the image loses its handler but stays, and the blank line is
  // dropped before it gets a list item.
  expect(lines).toEqual(['<b>Port Maren</b>', '<img src="x">']);
  expect(warn).toHaveBeenCalled();
});

describe('its button', () => {
  const site = 'https://sailings.example/june';

  it('reports which deal was chosen, and opens its site', async () => {
    const { button } = await show({
      headline: '11 Nights Northern Fjords',
      cruise_line: 'norden',
      deal_type: 'voyages',
      region: 'Fjords',
      ship: 'Norden Skald',
      link: site,
      choose_a_lead_rate: 'inside_rate',
      inside_rate: '1149',
    });
    button.click();
    expect(browser.openUrl).toHaveBeenCalledExactlyOnceWith(site);
    // `item_list_id` is the page, 2, and `index` counts from 1, so the card index 12 becomes 13.
    const item = {
      item_id: 'd1',
      item_name: '11 Nights Northern Fjords',
      item_brand: 'norden',
      item_category: 'voyages',
      item_category_1: site,
      item_category_2: 'Fjords',
      item_category_3: 'Norden Skald',
      item_list_name: 'Cruise Search Results',
      item_variant: 'Voyages',
      item_list_id: 2,
      index: 13,
      quantity: 1,
    };
    const event = { line_of_business: 'Cruises', value: 1149 };
    // Analytics gets the item in a list, the recording gets the same fields spread flat beside the
    // event's own. The value 1149 is a number although the CMS gave a text.
    expect(analytics.logSelectItem).toHaveBeenCalledExactlyOnceWith({ ...event, items: [item] });
    expect(recording.customEvent).toHaveBeenCalledExactlyOnceWith('Card Selected', { ...event, ...item });
  });

  it('takes the place of the page where it leads into the app', async () => {
    // Has to be in place before the click. It also keeps the router from really leaving for the
    // address.
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
    const { button } = await show({ link: '/cruises?region=Fjords' });
    button.click();
    expect(navigate).toHaveBeenCalledExactlyOnceWith('/cruises?region=Fjords', { replaceUrl: true });
  });

  // Neither link gives a target, so the click handler returns before it reports or opens anything.
  it.each([undefined, 'javascript:alert(1)'])('does and reports nothing with the link %s', async (link) => {
    const { button } = await show({ link });
    button.click();
    expect(button.href).toBeUndefined();
    expect(analytics.logSelectItem).not.toHaveBeenCalled();
    expect(browser.openUrl).not.toHaveBeenCalled();
    expect(browser.openWindow).not.toHaveBeenCalled();
  });
});
