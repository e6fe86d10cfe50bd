/*
 * Provides the heading and the modal that a dialogue injects, so that its component can also stand
 * on a route where no modal was opened.
 */
import { inject, Provider } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { DialogueHeading } from './dialogue';

/** Lets a route show a dialogue as a page: "Close" leads to `parent`. */
export const dialogueAsPage = (heading: string, parent: string): Provider[] => [
  { provide: DialogueHeading, useFactory: () => inject(TranslateService).instant(heading) },
  {
    provide: IonModalToken,
    useFactory: () => {
      const nav = inject(NavController);
      // Not attached to the document here; it only carries a `dismiss` that navigates instead of
      // closing.
      const page = document.createElement('ion-modal');
      return Object.assign(page, { dismiss: () => nav.navigateBack(parent) });
    },
  },
];
