import { inject, Injectable } from '@angular/core';
import { decode } from '@app/core/http/decode';
import { environment } from '@app/core/settings/environment';
import { DeepLinkStrategy, LinkParams, LinkTarget, URLS_MATCHER } from './deep-link.strategy';

const appScheme = 'orvotravelapp://';
const hasScheme = /^[a-z][a-z\d+.-]*:/i;
const OPEN_BROWSER_URLS = ['about', 'blog', 'help', 'info', 'navigation'];

/** Reads links into the app: web links to the maker's site, and links with the app's own scheme. */
@Injectable({ providedIn: 'root' })
export class DeeplinkHelper {
  private readonly deepLinkStrategy = inject(DeepLinkStrategy);

  /** Nothing for a link to another host, or to no page at all: the app just comes to the front. */
  getUrlAndParams(link: string): LinkTarget | undefined {
    const [pathText, query = ''] = addressIn(link)?.split('?') ?? [''];
    const [path, ...matrix] = pathText.split(pathText.includes(';') ? ';' : /%3B/i);
    if (!path || path === '/') return undefined;

    const { url, params } = this.deepLinkStrategy.getMatchedUrl(path);
    const given = { ...this.getParams(query), ...this.getParams(matrix.join(';'), true) };
    return { url, params: this.deepLinkStrategy.getMatchedParameters(given, params) };
  }

  /** A name that comes again adds its value, behind a comma. */
  getParams(text: string, isMatrix = false): LinkParams {
    const params = new Map<string, string>();
    for (const piece of text.split(isMatrix ? ';' : '&')) {
      // Where the ";" came encoded, the "=" may be so as well.
      const [name, value = ''] = (piece.includes('=') ? piece : decode(piece)).split('=').map(decode);
      params.set(name, params.has(name) ? `${params.get(name)},${value}` : value);
    }
    return Object.fromEntries(params);
  }

  /** For an address in a browser that no route answers. Nothing where the strategy does not know it either. */
  getSitePage(address: string): LinkTarget | undefined {
    const target = this.getUrlAndParams(environment.basicUrl + address);
    return target && [...URLS_MATCHER.values()].includes(target.url) ? target : undefined;
  }

  /** The web site has pages that the app does not show itself. */
  shouldOpenInBrowser(url: string): boolean {
    return OPEN_BROWSER_URLS.includes(url.split('/').find((segment) => segment) ?? '');
  }

  /** The page of the web site that a link into the app stands for. */
  webAddress(link: string): string {
    return link.startsWith(appScheme)
      ? `${environment.basicUrl}/${addressIn(link)?.replace(/^\/+/, '')}`
      : link;
  }
}

/** Path and parameters, percent-encoded. Pushes also bring addresses without scheme or host. */
function addressIn(link: string): string | undefined {
  const address = link.startsWith(appScheme) ? link.slice(appScheme.length) : link;
  const site = [address, `https://${address}`]
    .filter((text) => URL.canParse(text))
    .map((text) => new URL(text))
    .find(isWebSite);
  if (site) return site.pathname + site.search;
  return hasScheme.test(address) ? undefined : address;
}

/** Every host under the site's domain is the site. */
function isWebSite({ protocol, hostname }: URL): boolean {
  const domain = new URL(environment.basicUrl).hostname.replace(/^www\./, '');
  return /^https?:$/.test(protocol) && `.${hostname}`.endsWith(`.${domain}`);
}
