import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { DialogueHeading } from '@app/core/dialogues/dialogue';

/** The dialogue around a component, for its unit test: `dismiss` hears what it closes with. */
export const provideTestDialogue = (dismiss: (result?: unknown) => unknown = () => undefined) => [
  {
    provide: IonModalToken,
    useValue: { dismiss, focus: () => undefined, addEventListener: () => undefined },
  },
  { provide: DialogueHeading, useValue: 'heading' },
];
