/*
 * Checks the two rules that decide whether a card shows: its time window and the airline of the
 * member. Both are tables of cases run against the injected helper. The first passes plain objects
 * under a fixed clock, and the second makes its cards with readCard, as a company list may also be
 * a single string.
 */
import { TestBed } from '@angular/core/testing';
import { readCard } from './remote-config-card.model';
import { RemoteConfigHelper } from './remote-config.helper';

describe('RemoteConfigHelper', () => {
  const helper = () => TestBed.inject(RemoteConfigHelper);

  // The start belongs to the window, the end doesn't: a card that ends at 2024-05-31 00:00:00
  // still shows one second earlier, and no longer at that moment.
  it.each([
    ['2024-04-30T23:59:59Z', { startTime: '2024-05-01 00:00:00' }, false],
    ['2024-05-01T00:00:00Z', { startTime: '2024-05-01 00:00:00' }, true],
    ['2024-05-01T00:00:00Z', { startTime: '2024-05-01' }, true],
    ['2024-05-30T23:59:59Z', { endTime: '2024-05-31 00:00:00' }, true],
    ['2024-05-31T00:00:00Z', { endTime: '2024-05-31 00:00:00' }, false],
    ['2024-05-10T12:00:00Z', { startTime: '2024-05-01', endTime: '2024-05-10 12:00:00' }, false],
    ['2024-05-10T12:00:00Z', { startTime: 'soon' }, false],
    ['2024-05-10T12:00:00Z', { endTime: 'never' }, true],
    ['2024-05-10T12:00:00Z', {}, true],
  ])('at %s a card with %j shows: %s', (now, card, shows) => {
    // The helper compares with Date.now(), so the clock has to stand before it is called.
    vi.useFakeTimers({ now: new Date(now) });
    expect(helper().isWithinTimeframe(card)).toBe(shows);
  });

  // Case doesn't matter, and a refusal beats a permission: AA in both lists sees nothing. Without
  // an airline a filled companiesEnabled shuts the member out, while companiesDisabled doesn't.
  it.each([
    ['AA', { companiesEnabled: ['aa'] }, true],
    ['AA', { companiesEnabled: 'AA' }, true],
    ['AA', { companiesEnabled: ['BB'] }, false],
    ['AA', { companiesEnabled: ['AA'], companiesDisabled: ['aa'] }, false],
    ['AA', { companiesEnabled: [], companiesDisabled: ['BB'] }, true],
    [undefined, { companiesEnabled: ['AA'] }, false],
    [undefined, { companiesDisabled: ['AA'] }, true],
  ])('a member of %s sees a card with %j: %s', (airline_code, card, sees) => {
    expect(helper().isCompanyEnabled(readCard(card), { airline_code })).toBe(sees);
  });
});
