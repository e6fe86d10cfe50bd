import { inject, Injectable } from '@angular/core';
import { _ } from '@ngx-translate/core';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { TutorialModalComponent } from './tutorial-modal.component';

/** The tour of a new installation. */
@Injectable({ providedIn: 'root' })
export class FirstLoginTutorial {
  private readonly dialogues = inject(DialogueService);

  /** Ends when it has closed. */
  async open(): Promise<void> {
    await this.dialogues.open(TutorialModalComponent, {
      heading: _('tutorials.first_time_login.app_exclusives'),
      inputs: { slides: [] },
    });
  }
}
