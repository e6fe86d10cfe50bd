import { computed, inject, Injectable, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { pictureUrl } from '@app/core/http/picture-url';
import { escapeHtml } from '@app/core/i18n/escape-html';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { OwnRequest } from '@app/core/store/own-request';
import { InviteRules, PromotionService } from './promotion.service';

const DEFAULT_IMAGE = 'assets/images/pictures/coast-dawn.webp';
const defaultAmounts: InviteRules = { referee_amount: 10, referrer_amount: 20 };

/** Texts may hold placeholders for the amounts: "{{referee_amount}}". Those of the page and the terms are markup. */
interface RemoteInvitation {
  image_url?: string;
  title_text?: string;
  subtitle_text?: string;
  copy_link_text?: string;
  invite_message_text?: string;
  /** These win over the API's. */
  promoValues?: Partial<InviteRules>;
}

/** What the page of invitations says, and the invitations themselves. */
@Injectable()
export class InviteContentService {
  private readonly translate = inject(TranslateService);
  private readonly remoteConfig = inject(RemoteConfigService);
  private readonly network = inject(NetworkStatusService);
  private readonly promotions = inject(PromotionService);

  private readonly rules = new OwnRequest(() => this.promotions.inviteRules()).beginWith('invite rules');
  private readonly hasLoaded = signal(false);

  /** One entry without the other is a mistake, and doesn't count. */
  private readonly remote = computed(() => {
    const invitation = this.remoteConfig.json('invite_friend') as RemoteInvitation | undefined;
    const rules = this.remoteConfig.json('invite_friend_terms') as { terms?: string } | undefined;
    return invitation && rules && { ...invitation, ...rules };
  });

  /** Nobody is promised an amount that another one replaces in a moment. */
  readonly isKnown = computed(
    () => this.hasLoaded() || !!(this.remote() && (this.remote()?.promoValues ?? this.rules.answer())),
  );
  readonly picture = computed(() => pictureUrl(this.filled(this.remote()?.image_url)) || DEFAULT_IMAGE);
  readonly title = computed(() => this.filled(this.remote()?.title_text, escapeHtml));
  readonly subtitle = computed(() => this.filled(this.remote()?.subtitle_text, escapeHtml));
  /** Stands before a link that is copied. */
  readonly copyText = computed(() => this.filled(this.remote()?.copy_link_text));

  async load(): Promise<void> {
    this.rules.send();
    await Promise.all([this.network.online && this.remoteConfig.fetchAndActivate(), this.rules.ended]);
    this.hasLoaded.set(true);
  }

  /** Asks once more for what has not come. */
  retry(): void {
    if (this.rules.failure()) void this.load();
  }

  /** Stands before a link that is shared. */
  message(): string {
    const start = this.translate.instant('invite_friends.join_text_start');
    const end = this.translate.instant('invite_friends.join_text_end');
    return (
      this.filled(this.remote()?.invite_message_text) || `${start} ${this.amount('referee_amount')} ${end}`
    );
  }

  terms(): string {
    const start = this.translate.instant('invite_friends.terms_title_start');
    const get = this.translate.instant('get');
    const end = this.translate.instant('invite_friends.terms_title_end');
    const title = `<h2><u>${start} \${{referee_amount}} ${get} \${{referrer_amount}}${end}</u></h2>`;
    return this.filled(title + (this.remote()?.terms ?? ''), escapeHtml);
  }

  private amount(name: keyof InviteRules): string {
    return String(this.remote()?.promoValues?.[name] ?? this.rules.answer()?.[name] ?? defaultAmounts[name]);
  }

  /** People write the configuration by hand: what is no text counts as missing. */
  private filled(text: unknown, write = (amount: string) => amount): string {
    if (typeof text !== 'string') return '';
    return text.replace(/{{(referee_amount|referrer_amount)}}/g, (_, name) => write(this.amount(name)));
  }
}
