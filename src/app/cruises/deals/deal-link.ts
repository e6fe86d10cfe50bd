import { environment } from '@app/core/settings/environment';

interface DealTarget {
  opens: 'page' | 'phone' | 'system browser' | 'in-app browser';
  address: string;
}

const RESULTS_PAGE = /\/CruiseResults?Page\.aspx$/i;

/** Where a deal's link leads. Nowhere, if it is neither of the web, nor a phone number, nor a page of the app. */
export function dealTarget(
  link: string | undefined,
  skinId: string,
  userPin?: string,
): DealTarget | undefined {
  const address = link?.trim();
  if (!address) return undefined;
  if (!URL.canParse(address)) return { opens: 'page', address };
  if (/^tel:/i.test(address)) return { opens: 'phone', address };
  if (!/^https?:\/\//i.test(address)) return undefined;

  const url = new URL(address);
  if (isResultsPage(url)) {
    url.searchParams.set('skin', skinId);
    if (userPin) url.searchParams.set('pin', userPin);
    return { opens: 'system browser', address: url.href };
  }
  const isAllowed = environment.cruiseDeals.allowedDealLinkHost.includes(url.hostname);
  return { opens: isAllowed ? 'system browser' : 'in-app browser', address };
}

/** Another site may have a page of that name: the member's pin is for the engine alone. */
function isResultsPage({ hostname, pathname }: URL): boolean {
  const { cruises, voyages } = environment.cruiseExternalUrls;
  const engines = [cruises.url, voyages.url].filter((url) => URL.canParse(url));
  return RESULTS_PAGE.test(pathname) && engines.some((url) => new URL(url).hostname === hostname);
}
