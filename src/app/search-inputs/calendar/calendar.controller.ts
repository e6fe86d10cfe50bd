import { inject, Injectable } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { CalendarModalOptions, CalendarPick } from './calendar.model';
import { CalendarService } from './calendar.service';

/** Opens the date picker under the title of its options. */
@Injectable({ providedIn: 'root' })
export class CalendarController {
  private readonly dialogues = inject(DialogueService);
  private readonly calSvc = inject(CalendarService);

  /** Resolves with what was picked, and fails with "cancelled". */
  async openCalendar(
    options: Partial<CalendarModalOptions>,
    modalOptions: Pick<ModalOptions, 'backdropDismiss' | 'cssClass' | 'id'> = {},
  ): Promise<CalendarPick> {
    const settings = this.calSvc.safeOpt(options);
    const picked = await this.dialogues.open(
      import('./calendar-modal.component').then((m) => m.CalendarModalComponent),
      { heading: settings.title, inputs: { options: settings }, ...modalOptions },
    );
    return picked ?? Promise.reject('cancelled');
  }
}
