import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { NotificationsService } from '@app/core/phone/notifications.service';
import { environment } from '@app/core/settings/environment';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';
import { sessionEnds } from '@app/core/store/persistence/logout-reset';
import { addScript } from './add-script';
import { loadOnce } from './load-once';

/** What the script of the help desk puts on the page. */
interface ChatWidget {
  /** "online" while somebody answers. */
  status(): Promise<string>;
  identify(visitor: { name: string; email: string }): void;
  open(): void;
  /** Somebody of the help desk has written. */
  onMessage(handler: () => void): void;
  /** Forgets who has written, and what. */
  reset(): void;
}

const page = globalThis as { supportChat?: ChatWidget };

/** The help desk's chat is a script alone. */
@Injectable({ providedIn: 'root' })
export class SupportChat {
  private readonly notifications = inject(NotificationsService);
  private readonly translate = inject(TranslateService);
  private readonly session = inject(Store).selectSignal(selectCurrentSession);

  private readonly load = loadOnce(async () => {
    if (!environment.supportChatScript) throw new Error('The support chat is switched off');
    await addScript(environment.supportChatScript);
    if (!page.supportChat) throw new Error('The support chat has not started');
    return page.supportChat;
  });

  constructor() {
    sessionEnds().subscribe(() => page.supportChat?.reset());
  }

  /** Tells whether somebody answers. Otherwise it stays closed. */
  async open(): Promise<boolean> {
    const asker = this.session();
    try {
      const chat = await this.load();
      if ((await chat.status()) !== 'online') return false;
      const user = this.session();
      // The member may have left meanwhile.
      if (!user || user.member.id !== asker?.member.id) return true;
      const { firstName = '', lastName = '' } = user.account;
      chat.identify({ name: `${firstName} ${lastName}`.trim(), email: user.member.email ?? '' });
      chat.onMessage(() => void this.tellMessage().catch(() => undefined));
      chat.open();
      return true;
    } catch {
      return false;
    }
  }

  private tellMessage(): Promise<void> {
    return this.notifications.show({
      title: this.translate.instant('orvo_customer_support'),
      body: this.translate.instant('notification_message'),
      data: { isChatNotification: true },
    });
  }
}
