/*
 * Renders the card of a room and checks its lines, prices, promotion, pictures and the message
 * about paying over time. `show` lays its changes over one sample room, so each call starts from
 * that sample and not from the changes before. The services for dialogues and for Affirm are
 * stubs, so that their calls can be counted without opening or loading anything.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { AffirmService } from '@app/payments/pay-over-time/affirm.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { RoomCardComponent } from './room-card.component';
import { Room, RoomPromotion } from './room.model';

/**
 * The amounts all differ, so a text tells its source: 430 is `total_cost`, 400 the plain `total`,
 * 310 the total with credits, and 100 or 70 the rate per night.
 */
const room: Room = {
  room_id: '0112',
  hotel_id: '011',
  type: 'DELUXE room',
  display_rate: 100,
  display_rate_with_credits: 70,
  total: 400,
  total_cost: 430,
  total_cost_with_credits: 310,
  nights: 4,
  number_of_rooms: 1,
};
const inCurrency = (to: string) => ({ summary: { applied_currency_exchange_rate: { to } } });

describe('room card', () => {
  let fixture: ComponentFixture<RoomCardComponent>;
  const affirmUiRefresh = vi.fn();
  const open = vi.fn();

  beforeEach(() => {
    // The mocks are made once for all tests, so their calls have to be cleared before each.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        { provide: DialogueService, useValue: { open } },
        {
          provide: AffirmService,
          useValue: { initializeAffirm: () => undefined, formatTotalForAffirm: String, affirmUiRefresh },
        },
      ],
    });
    fixture = TestBed.createComponent(RoomCardComponent);
  });

  async function show(changes: Partial<Room>, inputs: object = {}): Promise<void> {
    // The room is built anew, but an input that a call leaves out, such as `applyCredits`, keeps
    // its value from the call before.
    setInputs(fixture, { room: { ...room, ...changes }, ...inputs });
    await fixture.whenStable();
  }
  const find = (selector: string): HTMLElement | null => fixture.nativeElement.querySelector(selector);
  const textOf = (element: Element | null) => element?.textContent?.replace(/\s+/g, ' ').trim();
  const lines = () => [...fixture.nativeElement.querySelectorAll('.perks li')].map(textOf);

  it.each<[string, Partial<Room>, string[]]>([
    ['no refund where nothing is said', {}, ['non_refundable']],
    [
      'free cancellation also of a rate that is not refundable',
      { refundable: false, free_cancellation_datetime: '2027-03-25T18:00:00' },
      ['free_cancellation'],
    ],
    [
      'a refund in part',
      { refundable: true, refundable_verbose: 'PARTIALLY REFUNDABLE' },
      ['partially_refundable'],
    ],
    ['a part of nothing', { refundable_verbose: 'PARTIALLY REFUNDABLE' }, ['non_refundable']],
    [
      'notices, payment and extras in their order',
      {
        payment_date: 'later',
        message_add_items: [{ name: 'unknown' }, { name: 'NOT_ALL_INCLUSIVE' }],
        value_add_items: ['Pay Later', 'pay later', 'Tea', 'all-inclusive'].map((name) => ({ name })),
      },
      ['NOT All Inclusive', 'non_refundable', 'reserve_now_pay_later', 'all_inclusive', 'Pay Later', 'Tea'],
    ],
  ])('tells of %s', async (_case, changes, expected) => {
    // In the last case the unknown notice gives no line. Of the two spellings `Pay Later` stays
    // among the extras, because `toldOtherwise` compares exactly and holds the lower-case one.
    await show(changes);
    expect(lines()).toEqual(expected);
  });

  // The first three are recognised by their message. The two after them have none, so their key
  // alone can tell what they are.
  const employee = { message: 'Employee Discount', key: 'employee', name: 'employee' };
  const exclusive = { message: 'Hotel Exclusive Deal', key: 'exclusive', name: 'exclusive' };
  const saver = { message: 'Super Saver', key: 'saver', name: 'saver' };
  const exclusiveByKey = { key: 'hbd_exclusive_deal', name: 'exclusive by key' };
  const saverByKey = { key: 'super-saver', name: 'saver by key' };
  // The badge shows the first promotion that is left. In the third case `saver` stays, since its
  // key is not `super-saver`; in the fourth the key matches and it goes. In the fifth the employee
  // discount rules out others by message alone, so the saver without a message stays in front.
  it.each<[RoomPromotion[] | null, string | undefined]>([
    [[saver, exclusive, employee], 'employee'],
    [[saver, exclusive], 'exclusive'],
    [[saver, exclusiveByKey], 'saver'],
    [[saverByKey, exclusiveByKey], 'exclusive by key'],
    [[saverByKey, exclusiveByKey, employee], 'saver by key'],
    [[], undefined],
    [null, undefined],
  ])('shows of %o the promotion "%s"', async (promotions, name) => {
    await show({ promotions });
    expect(textOf(find('hotel-pricing .badge'))).toBe(name);
  });

  // An extra makes the room one to pay later; a `payment_date` of `later` doesn't, as a case below
  // shows.
  const later = { value_add_items: [{ name: 'pay later' }] };
  // By default the card names 430 and 100, with credits 310 and 70. A room to pay later names 400
  // and 100 although credits are switched on.
  it.each<[string, Partial<Room>, object, string]>([
    ['what is due at the hotel', {}, {}, '$430 total $100 per_night'],
    ['credits', {}, { applyCredits: true }, '$310 total $70 per_night'],
    ['the plain price of a room to pay later', later, { applyCredits: true }, '$400 total $100 per_night'],
    [
      'its date of payment, which changes nothing',
      { payment_date: 'later' },
      {},
      '$430 total $100 per_night',
    ],
    ['another currency', {}, { meta: inCurrency('EUR') }, '€430 total €100 per_night'],
    ['no amount where there is none', { total_cost: undefined, display_rate: undefined }, {}, ''],
  ])('names a total with %s', async (_case, changes, inputs, text) => {
    await show({ comparison_prices: [], ...changes }, inputs);
    expect(textOf(find('.to-pay p'))).toBe(`${text} taxes_and_fees_included`.trim());
    const amounts = (text?: string | null) => text?.match(/[$€]\d+/g) ?? [];
    // The other price on the card names the same amounts in the opposite order, hence `reverse`.
    // Where there are none, both sides are empty lists.
    expect(amounts(find('.own')?.textContent).reverse()).toEqual(amounts(text));
    expect(fixture.nativeElement.textContent).not.toContain('NaN');
  });

  it('tells that credits are taken off only where the rate takes them', async () => {
    await show({}, { applyCredits: true });
    expect(find('.note')).not.toBeNull();
    // Nothing but the id has changed, so it is the id that rules the credits out. In the next step
    // the sample id is back, and the extra does it.
    await show({ room_id: '0172' });
    expect(find('.note')).toBeNull();
    await show(later);
    expect(find('.note')).toBeNull();
  });

  it('follows its room, and shows markup without what could run', async () => {
    await show({ free_cancellation_datetime: '2027-03-25T18:00:00', cancellation_policy: 'Free' });
    // The fold stays open when the room changes, so the texts below have to be those of the new
    // room.
    find('.fold')?.click();
    await show({
      description: '<b onclick="run()">Two</b><script>run()</script>',
      cancellation_policy: 'Dear',
    });
    expect(lines()).toEqual(['non_refundable']);
    // Description, refund and policy are expected in this order; the `s` flag lets the dots run
    // across line breaks.
    expect(find('.folded')?.textContent).toMatch(/Two.*non_refundable.*Dear$/s);
    expect(find('.folded b')?.outerHTML).toBe('<b>Two</b>');
  });

  it.each([
    [{ type: 'Run of  House' }, true],
    [{ description: 'A run\nof the house room' }, true],
    [{ type: 'Run of the houseboat', description: undefined }, false],
  ])('explains "run of house" for %o: %s', async (changes, isExplained) => {
    await show(changes);
    // Without an explanation there is no such button, and the optional call does nothing.
    find('.about')?.click();
    expect(open).toHaveBeenCalledTimes(isExplained ? 1 : 0);
  });

  it.each([0, 1, 2])('opens its pictures if there are more than one: %i', async (count) => {
    const shown = vi.fn();
    fixture.componentInstance.showRoomImages.subscribe(shown);
    const images = ['//one', '//two'].slice(0, count);
    // The first entry has no `options` and must be skipped. `room_image` doesn't count: with no or
    // one large picture, nothing is emitted.
    await show({
      room_image: '//one',
      room_images: [{}, ...images.map((large) => ({ options: { large } }))],
    });
    find('.picture button')?.click();
    expect(shown.mock.calls).toEqual(count > 1 ? [[{ images }]] : []);
  });

  it.each<[string, Partial<Room>, object, string | null | undefined]>([
    ['its total', {}, {}, '400'],
    ['nothing in a currency that the provider does not know', {}, { meta: inCurrency('EUR') }, null],
    ['no message about a room to pay later', later, {}, undefined],
    ['no message about nothing', { total: 0 }, {}, undefined],
    ['no message unless the host allows it', {}, { affirmEnabled: false }, undefined],
  ])('tells who lets members pay over time %s', async (_case, changes, inputs, amount) => {
    await show(changes, { affirmEnabled: true, ...inputs });
    // Null means that the element is there without an amount, undefined that there is no element
    // at all.
    expect(find('.affirm-as-low-as')?.getAttribute('data-amount')).toBe(amount);
    expect(affirmUiRefresh).toHaveBeenCalledTimes(amount ? 1 : 0);
  });
});
