import { Component, inject, input, linkedSignal, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { cashOutline } from 'ionicons/icons';
import { reasonOf } from '@app/core/http/failed-response';
import { loadingWhile } from '@app/core/pages/loading-while';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { OutcomeService } from '@app/core/store/outcome.service';

const { updateCurrency, updateCurrencySuccess, updateFailure } = AuthApiActions;

/** The member picks the currency of all prices: a row of a search panel. */
@Component({
  selector: 'currency-selector',
  imports: [IonIcon, IonSelect, IonSelectOption, TranslatePipe],
  template: `
    @if (currencies().length) {
      <ion-select
        class="pick"
        interface="popover"
        [aria-label]="'currency' | translate"
        [value]="chosen()"
        (ionChange)="pick($event.detail.value)"
      >
        <ion-icon slot="start" name="cash-outline" aria-hidden="true" />
        @for (code of currencies(); track code) {
          <ion-select-option [value]="code">{{ code }}</ion-select-option>
        }
      </ion-select>
    }
  `,
  styles: ':host { display: block; }',
})
export class CurrencySelectorComponent {
  readonly defaultCurrency = input('');
  readonly currencies = input<readonly string[]>(['USD']);

  private readonly outcomes = inject(OutcomeService);
  private readonly alerts = inject(AlertHelper);

  protected readonly chosen = linkedSignal(() => this.defaultCurrency());
  private readonly isSaving = signal(false);

  constructor() {
    addIcons({ cashOutline });
    loadingWhile(this.isSaving);
  }

  protected async pick(currency: string): Promise<void> {
    this.chosen.set(currency);
    this.isSaving.set(true);
    const end = await this.outcomes.of(updateCurrency({ currency }), updateCurrencySuccess, updateFailure);
    this.isSaving.set(false);
    if (end?.type !== updateFailure.type) return;
    this.chosen.set(this.defaultCurrency());
    await this.alerts.tellFailure(reasonOf(end.error));
  }
}
