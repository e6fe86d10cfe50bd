/*
 * Tests the service together with its script loader in the test document. Script tags are counted
 * there, and `answer` plays the part of the network by planting the global object and firing the
 * event that the loader waits for. Tables of cases then cover who gets the offer and how amounts
 * are written.
 */
import { TestBed } from '@angular/core/testing';
import { User } from '@app/core/store/auth/session.model';
import { AffirmService } from './affirm.service';

const page = globalThis as { affirm?: object };
const scripts = () => document.querySelectorAll('script[src*="affirm"]');

/** Ends the loading of the one script that the page waits for. */
async function answer(event: 'load' | 'error', affirm?: object): Promise<void> {
  // The tag is added asynchronously, so this polls until there is exactly one.
  await vi.waitFor(() => expect(scripts()).toHaveLength(1));
  // The global has to be there before the event, which is when the loader may look for it. Without
  // an argument the present value stays.
  page.affirm = affirm ?? page.affirm;
  scripts()[0].dispatchEvent(new Event(event));
}

describe('AffirmService', () => {
  let service: AffirmService;

  beforeEach(() => {
    // Pages of other tests may have left theirs.
    delete page.affirm;
    scripts().forEach((script) => script.remove());
    service = TestBed.inject(AffirmService);
  });

  it('loads the script once, with the first calls that need it, and hands over the checkout', async () => {
    service.initializeAffirm('KEY');
    // One turn of the microtask queue, in which a script requested too early would show up.
    await Promise.resolve();
    expect(scripts()).toHaveLength(0);

    const open = vi.fn();
    // The service both calls `checkout` and uses its `open`, so the mock is a function with a
    // property.
    const checkout = Object.assign(vi.fn(), { open });
    const setPublicApiKey = vi.fn();
    const refresh = vi.fn();
    const [onSuccess, onFail, onOpen] = [vi.fn(), vi.fn(), vi.fn()];
    const record = { total: 1200 };
    // Neither call is awaited yet, since both hang on the script that `answer` is about to settle.
    const calls = [service.affirmUiRefresh(), service.createModal(record, onSuccess, onFail, onOpen)];
    await answer('load', { checkout, apiKey: { setPublicApiKey }, ui: { refresh } });
    await Promise.all(calls);
    expect(scripts()).toHaveLength(1);
    expect(setPublicApiKey).toHaveBeenCalledWith('KEY');
    expect(refresh).toHaveBeenCalledOnce();
    expect(checkout).toHaveBeenCalledWith(record);

    // The service passes wrappers for two of the handlers, so they are called here to prove that
    // they reach the originals.
    const [handlers] = open.mock.lastCall!;
    handlers.onOpen();
    handlers.onSuccess({ checkout_token: 'T1' });
    handlers.onFail({ reason: 'canceled' });
    expect(onOpen).toHaveBeenCalledOnce();
    expect(onSuccess).toHaveBeenCalledWith({ checkout_token: 'T1' });
    expect(onFail).toHaveBeenCalledWith({ reason: 'canceled' });
  });

  it.each([
    ['does not come', 'error'],
    ['was replaced by an empty one', 'load'],
  ] as const)(
    'reports a failure when the script %s, and tries again with the next call',
    async (_case, event) => {
      const onFail = vi.fn();
      // The refresh just resolves without a provider, while the checkout has to report the
      // failure.
      const calls = [service.affirmUiRefresh(), service.createModal({}, vi.fn(), onFail)];
      await answer(event);
      await Promise.all(calls);
      expect(onFail).toHaveBeenCalledWith({ reason: 'unavailable' });
      // A leftover tag would upset the count in `answer` on the second try.
      scripts().forEach((script) => script.remove());

      const refresh = vi.fn();
      const second = service.affirmUiRefresh();
      await answer('load', { apiKey: { setPublicApiKey: vi.fn() }, ui: { refresh } });
      await second;
      expect(refresh).toHaveBeenCalledOnce();
    },
  );

  // The number 0 is falsy, so the country decides and 'US' gives true. The string '0' is truthy,
  // so the amount decides, and 0 > 0 gives false.
  it.each([
    ['1', 'USD', 25, 'MX', true],
    ['1', 'USD', '0', 'US', false],
    ['1', 'USD', -5, 'US', false],
    ['1', 'USD', 0, 'US', true],
    ['1', 'USD', '', 'MX', false],
    ['1', 'USD', undefined, 'CA', true],
    ['1', 'EUR', 25, 'MX', false],
    ['0', 'USD', 25, 'CA', true],
    ['0', 'USD', 25, 'MX', false],
  ])('with the switch at %s, in %s, for a total of %s and a member in %s: %s', (...row) => {
    const [affirm_mobile, currency, total, country, offered] = row;
    const user: User = { member: { currency }, account: { country } };
    expect(service.canAffirmBeEnabled({ affirm_mobile }, user, total)).toBe(offered);
  });

  // Without switches the amount of 25 plays no part, and 'CA' alone gives true.
  it('goes by the country as long as the switches are not known', () => {
    const user: User = { member: { currency: 'USD' }, account: { country: 'CA' } };
    expect(service.canAffirmBeEnabled(null, user, 25)).toBe(true);
  });

  // Two decimals are written and the dot taken out: 12.999 becomes '13.00', then '1300'. Leading
  // zeros stay, so 0.5 gives '050'.
  it.each([
    [12.5, '1250'],
    [0.5, '050'],
    [-1.5, '-150'],
    [12, '1200'],
    [12.999, '1300'],
    [0, '000'],
    [99.99, '9999'],
    ['45.10', '4510'],
    ['none', 'NaN'],
  ])('writes %s as %s cents', (amount, cents) => {
    expect(service.formatTotalForAffirm(amount)).toBe(cents);
  });
});
