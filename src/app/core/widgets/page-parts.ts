import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';
import { IonBackButton } from '@ionic/angular/ion-back-button';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { _, translate, TranslateService } from '@ngx-translate/core';

/** Screen readers get the arrow's name from here; the kit says "back" in every language. */
@Directive({ selector: 'ion-back-button', host: { '[attr.aria-label]': 'name()' } })
export class BackButtonNameDirective {
  protected readonly name = translate(_('back'));
}

/** A search is called what its placeholder says. */
@Directive({ selector: 'ion-searchbar' })
export class SearchNameDirective {
  constructor() {
    const searchbar: HTMLIonSearchbarElement = inject(ElementRef).nativeElement;
    afterNextRender(async () => {
      const field = await searchbar.getInputElement();
      field.ariaLabel = field.placeholder;
    });
  }
}

/** The button that clears a field would be "reset" in every language. */
@Directive({ selector: 'ion-searchbar, ion-input[clearInput]' })
export class ClearButtonNameDirective {
  constructor() {
    const field: HTMLIonSearchbarElement | HTMLIonInputElement = inject(ElementRef).nativeElement;
    const translate = inject(TranslateService);
    afterNextRender(async () => {
      await field.getInputElement();
      const button = field.querySelector('.searchbar-clear-button, .input-clear-icon');
      button?.setAttribute('aria-label', translate.instant(_('clear')));
    });
  }
}

/** What nearly every page is made of. A component's `imports` then name only what is special to it. */
export const PAGE_PARTS = [
  BackButtonNameDirective,
  ClearButtonNameDirective,
  IonBackButton,
  IonButton,
  IonButtons,
  IonContent,
  IonFooter,
  IonHeader,
  IonIcon,
  IonTitle,
  IonToolbar,
  SearchNameDirective,
] as const;
