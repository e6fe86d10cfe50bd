import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { cashOutline } from 'ionicons/icons';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';

/** The member picks the currency of all prices. */
@Component({
  selector: 'currency-selector',
  imports: [IonIcon, IonItem, IonSelect, IonSelectOption, TranslatePipe],
  template: `
    <ion-item lines="none">
      <ion-icon slot="start" name="cash-outline" aria-hidden="true" />
      @if (currencies().length) {
        <ion-select
          interface="popover"
          [aria-label]="'currency' | translate"
          [value]="defaultCurrency()"
          (ionChange)="pick($event.detail.value)"
        >
          @for (code of currencies(); track code) {
            <ion-select-option [value]="code">{{ code }}</ion-select-option>
          }
        </ion-select>
      }
    </ion-item>
  `,
  styles: `
    ion-icon {
      margin-inline-end: 16px;
    }
    ion-select {
      --padding-start: 0;
    }
  `,
})
export class CurrencySelectorComponent {
  readonly defaultCurrency = input('');
  readonly currencies = input<readonly string[]>(['USD']);

  private readonly store = inject(Store);

  constructor() {
    addIcons({ cashOutline });
  }

  protected pick(currency: string): void {
    this.store.dispatch(AuthApiActions.updateCurrency({ currency }));
  }
}
