import { computed, Directive, inject, input, output } from '@angular/core';
import { PRIMARY_OUTLET, Router } from '@angular/router';
import { DeeplinkHelper } from '@app/core/deep-links/deeplink.helper';
import { pictureUrl } from '@app/core/http/picture-url';
import { HiddenBrowserService } from '@app/core/phone/hidden-browser.service';
import { PlatformService } from '@app/core/phone/platform.service';
import { BrowserService } from '@app/core/services/browser.service';
import { RemoteConfigCard } from './remote-config-card.model';

/** What the views with a picture have in common: their markup is picture-card.html, and a tap opens the card. */
@Directive()
export abstract class RemoteBaseCardComponent {
  private readonly router = inject(Router);
  private readonly deeplinkHelper = inject(DeeplinkHelper);
  private readonly browserService = inject(BrowserService);
  private readonly hiddenBrowser = inject(HiddenBrowserService);
  private readonly isAndroid = inject(PlatformService).name === 'android';

  readonly card = input.required<RemoteConfigCard>();
  /** The page that the card opens tells analytics where it stood. */
  readonly location = input<string>();
  readonly type = input<string>();
  readonly cardTapped = output<{ name?: string }>();

  /** The class of the card. */
  protected abstract readonly block: 'framed' | 'text-on-picture';
  protected readonly picture = computed(() => pictureUrl(this.card().imageSrc));
  /** Of addresses only those of the web count. */
  private readonly linkUrl = computed(() => {
    const { linkUrl = '' } = this.card();
    return isAddress(linkUrl) && !/^https?:/i.test(linkUrl) ? '' : linkUrl;
  });
  protected readonly isButton = computed(() => !!(this.linkUrl() || this.card().inAppUrl));

  onCardTapped(): void {
    const { cardName: name, inAppUrl } = this.card();
    const linkUrl = this.linkUrl();
    if (linkUrl && !isAddress(linkUrl)) {
      void this.router.navigateByUrl(linkUrl);
      return;
    }
    // As the browser will report it.
    if (linkUrl) this.openSite(new URL(linkUrl).href);
    if (inAppUrl) this.openPage(inAppUrl);
    this.cardTapped.emit({ name });
  }

  /** On iOS the pages of our own site lead back into the app. */
  private openSite(linkUrl: string): void {
    const window = this.hiddenBrowser.open(linkUrl, 'site', this.isAndroid ? '_system' : '_blank');
    if (!window) {
      void this.browserService.openUrl(linkUrl);
      return;
    }
    window.pages$.subscribe(({ type, url }) => {
      if (type === 'loadstart' && url && url !== linkUrl) this.follow(url);
    });
  }

  private follow(address: string): void {
    const target = this.deeplinkHelper.getUrlAndParams(address);
    if (!target) return;
    const { url, params } = target;
    if (this.deeplinkHelper.shouldOpenInBrowser(url)) void this.browserService.openUrl(address);
    else if (this.hasPage(url)) void this.router.navigate([url, params]);
  }

  /** An unknown page would lead to the home tab, away from what the member is doing. */
  private hasPage(url: string): boolean {
    const start = (path = '') => path.split('/').find(Boolean);
    return this.router.config.some(({ path }) => start(path) === start(url));
  }

  private openPage(inAppUrl: string): void {
    const tracking = { fromCard: this.card().cardName, cardLocation: this.location(), cardType: this.type() };
    const page = this.router.parseUrl(inAppUrl);
    const end = page.root.children[PRIMARY_OUTLET]?.segments.at(-1);
    for (const [name, value] of Object.entries(tracking)) if (end && value) end.parameters[name] = value;
    void this.router.navigateByUrl(page);
  }
}

const isAddress = (link: string) => URL.canParse(link);
