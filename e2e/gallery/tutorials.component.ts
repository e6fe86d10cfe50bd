import { Component, inject } from '@angular/core';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { thingsToDoTutorial } from '@app/home/tutorials/things-to-do-tutorial';
import { TutorialModalComponent } from '@app/home/tutorials/tutorial-modal.component';
import { OpenersComponent } from './openers.component';

@Component({
  selector: 'orvo-gallery-tutorials',
  imports: [OpenersComponent],
  template: `<orvo-openers [openers]="openers" />`,
})
export class TutorialsGalleryComponent {
  private readonly dialogues = inject(DialogueService);

  protected readonly openers: Record<string, () => unknown> = {
    'Things to do': () =>
      this.dialogues.open(TutorialModalComponent, {
        heading: thingsToDoTutorial[0].title,
        inputs: { slides: thingsToDoTutorial, hasHeader: true },
      }),
  };
}
