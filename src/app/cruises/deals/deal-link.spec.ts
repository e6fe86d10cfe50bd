/*
 * These cases fix where dealTarget sends a member for each kind of link, and which address comes
 * out. The hosts come from the environment, so the cases hold for whatever engine and allowed
 * hosts are set there.
 */
import { environment } from '@app/core/settings/environment';
import { dealTarget } from './deal-link';

const engine = new URL(environment.cruiseExternalUrls.cruises.url).origin;
const [bare, www] = environment.cruiseDeals.allowedDealLinkHost;

it.each([
  // The engine's page has two names, and looks as the member's variant wants.
  [`${engine}/cs/forms/CruiseResultPage.aspx?did=5`, 'system browser', '?did=5&skin=583&pin=OA-7'],
  [`${engine}/cs/forms/cruiseresultspage.aspx`, 'system browser', '?skin=583&pin=OA-7'],
  [
    `${engine}/CruiseResultsPage.aspx?skin=1&pin=X&skin=2&vid=3#top`,
    'system browser',
    '?skin=583&pin=OA-7&vid=3#top',
  ],
  // Others never get the pin.
  [`${engine}/cs/forms/CruiseDetailsPage.aspx`, 'in-app browser'],
  [`${engine}/CruiseResultPage.aspx/elsewhere`, 'in-app browser'],
  ['https://other.example/?next=/CruiseResultPage.aspx', 'in-app browser'],
  ['https://other.example/CruiseResultPage.aspx', 'in-app browser'],
  [`https://${bare}/CruiseResultPage.aspx`, 'system browser'],

  [`https://${bare}/june?a=b c`, 'system browser'],
  [`HTTPS://${www}/june`, 'system browser'],
  [`https://shop.${bare}/june`, 'in-app browser'],
  ['tel:+1-800-555-0142', 'phone'],
  ['/cruises?region=Alaska', 'page'],
  ['cruises', 'page'],
])('%s opens in: %s', (link, opens, query?: string) => {
  // An expected query takes the place of all from the first question mark on, fragment included,
  // or is put at the end of a link without one.
  const address = query ? link.replace(/(\?.*)?$/, query) : link;
  expect(dealTarget(` ${link}\n`, '583', 'OA-7')).toEqual({ opens, address });
});

it('leaves the pin of a link to a member without one', () => {
  const link = `${engine}/CruiseResultPage.aspx?pin=X`;
  // Only skin is set, so it comes behind the pin that the link had already.
  expect(dealTarget(link, '636')?.address).toBe(`${link}&skin=636`);
});

it.each([
  undefined,
  '',
  ' ',
  'javascript:alert(1)',
  ' JavaScript:alert(1)',
  'data:text/html,x',
  'https:other',
])('leads nowhere by %j', (link) => expect(dealTarget(link, '583', 'OA-7')).toBeUndefined());
