/*
 * Subscribes to three streams of notifications and decides what each one sets off. A received push
 * is shown, and a tap ends in `follow`, except that a chat notification opens the support chat.
 * `follow` waits for the first page and then takes one of three ways: the browser, the
 * '/notification' page or a route made from the link. Nothing is heard until
 * `startListeningToNotifications` runs.
 */
import { inject, Injectable } from '@angular/core';
import { Params, Router } from '@angular/router';
import { DeeplinkHelper } from '@app/core/deep-links/deeplink.helper';
import { NotificationData, NotificationsService } from '@app/core/phone/notifications.service';
import { withoutParams } from '@app/core/privacy/without-params';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { BrowserService } from '@app/core/services/browser.service';
import { reports } from '@app/core/services/reports';
import { SupportChat } from '@app/core/vendors/support-chat';
import { firstPage } from './first-page';

/** Shows the messages that come while the app is in front, and goes where a tapped notification leads. */
@Injectable({ providedIn: 'root' })
export class PushNotifications {
  private readonly notifications = inject(NotificationsService);
  private readonly router = inject(Router);
  private readonly deeplinkHelper = inject(DeeplinkHelper);
  private readonly browserService = inject(BrowserService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly supportChat = inject(SupportChat);

  /**
   * Meant for one call: the subscriptions have no end here, and a second set would handle each tap
   * twice.
   */
  startListeningToNotifications(): void {
    this.notifications.received$.subscribe((push) => this.notifications.show(push).catch(() => undefined));
    this.notifications.pushTaps$.subscribe(({ notification: { data } }) => this.follow(data));
    this.notifications.localTaps$.subscribe(({ notification: { extra } }) => {
      if (extra?.isChatNotification) this.supportChat.open();
      else this.follow(extra);
    });
  }

  /**
   * A tap without data becomes `{}`, which has neither title nor `url` and so leads nowhere.
   */
  private async follow(data: NotificationData = {}): Promise<void> {
    // A tap may have started the app.
    await firstPage(this.router);
    // The subscriptions do not await `follow`, so a failed navigation is caught here or it would
    // be an unhandled rejection.
    await this.handlePushNotificationActionPerfom(data).catch(() => undefined);
  }

  private async handlePushNotificationActionPerfom(data: NotificationData): Promise<void> {
    // The flag is compared as text: a boolean `true` would not match.
    if (data.external_url === 'true') await this.browserService.openUrl(data.url ?? '');
    else await this.pushNotificationRedirect(data);
  }

  private async pushNotificationRedirect({ title, body, url }: NotificationData): Promise<void> {
    if (title?.includes('Reset Password Push Notification')) {
      // With the `g` flag this is a list of all runs of digits: "Code 4821" gives ['4821'], a body
      // without digits null.
      const code = body?.match(/\d+/g);
      await this.router.navigate(['/notification'], { queryParams: { title, code } });
      return;
    }
    if (!url) return;

    const target = this.deeplinkHelper.getUrlAndParams(url);
    // A bare path such as "/hotels" does not parse without a base: it goes unreported, but may
    // still be followed below.
    if (URL.canParse(url)) this.report(url, target?.params);
    if (target) await this.router.navigate([target.url, target.params]);
  }

  /** Without parameters the link leads nowhere. */
  private readonly report = reports((url: string, params?: Params) =>
    this.analyticsService.logEvent(
      'notification',
      params
        ? { success: true, utm_medium: params['utm_medium'], utm_campaign: params['utm_campaign'] }
        : { success: false, url: withoutParams(url) },
    ),
  );
}
