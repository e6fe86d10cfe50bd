/*
 * Shows the sentence by which the member agrees to the terms, and opens their text in a dialogue
 * when the button in it is tapped. The dialogue's component is loaded lazily through one loader,
 * which the constructor hands over for fetching ahead and `showTerms` calls again.
 */
import { LowerCasePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';

/**
 * Calling it twice is cheap, as a repeated `import()` of a loaded module gives the same module.
 */
const loadText = () => import('@app/core/widgets/text-modal.component').then((m) => m.TextModalComponent);

/**
 * To what the member agrees with the last button of a checkout: the terms, and whatever stands between the tags:
 * `<orvo-agreement>{{ 'and' | translate }} <button type="button">…</button></orvo-agreement>`
 */
@Component({
  selector: 'orvo-agreement',
  imports: [LowerCasePipe, TranslatePipe],
  template: `
    <p class="agreement">
      {{ 'agree_terms' | translate }}
      <button type="button" (click)="showTerms()">
        {{ 'terms_and_conditions' | translate | lowercase }}</button><ng-content />.
    </p>
  `,
})
export class AgreementComponent {
  private readonly dialogues = inject(DialogueService);
  private readonly translate = inject(TranslateService);

  constructor() {
    inject(BackgroundService).fetchAhead(loadText);
  }

  protected async showTerms(): Promise<void> {
    // The content is translated here, at the tap, whereas the heading is passed on as a key.
    const inputs = { content: this.translate.instant(_('terms')) };
    await this.dialogues.open(loadText(), { heading: _('terms_and_conditions'), inputs });
  }
}
