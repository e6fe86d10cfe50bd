/*
 * Tries the chat first and falls back to a dialogue that says nobody is there and offers mail. The
 * dialogue's code is loaded only when the chat does not open.
 */
import { inject, Injectable } from '@angular/core';
import { _, TranslateService } from '@ngx-translate/core';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { SupportChat } from '@app/core/vendors/support-chat';

const loadEmptyState = () =>
  import('@app/core/widgets/no-content.component').then((m) => m.NoContentComponent);

/** Brings a member to somebody who helps: in the chat while its desk is open, otherwise by mail. */
@Injectable({ providedIn: 'root' })
export class SupportChatService {
  private readonly chat = inject(SupportChat);
  private readonly dialogues = inject(DialogueService);
  private readonly translate = inject(TranslateService);

  async openChat(): Promise<void> {
    if (await this.chat.open()) return;
    const answer = await this.dialogues.open(loadEmptyState(), {
      heading: _('sorry_we_missed_you'),
      inputs: {
        inModal: true,
        closeButton: true,
        primaryText: _('sorry_we_missed_you'),
        secondaryText: _('no_agents_available'),
        arrayText: ['Daily 10am - 8pm CST'],
        image: 'assets/images/profile/no-agents.svg',
        buttonText: _('profile.email_support'),
      },
    });
    // Only the button answers with 'click'; closing the dialogue in another way does nothing. The
    // address comes from the translations, so it can differ by language.
    if (answer === 'click') location.assign(`mailto:${this.translate.instant('support_email')}`);
  }
}
