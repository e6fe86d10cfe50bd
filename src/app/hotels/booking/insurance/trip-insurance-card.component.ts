import { Component, effect, inject, input, linkedSignal, model, output, untracked } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { umbrellaOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { money } from '@app/core/i18n/money';
import { InsuranceTraveler } from '../hotel-booking.model';
import { loadTravelerForm, TravelersListComponent } from './travelers-list.component';

/** The step of a checkout that offers travel protection, with those who get it. */
@Component({
  selector: 'orvo-trip-insurance-card',
  imports: [IonCheckbox, IonIcon, IonSkeletonText, TranslatePipe, TravelersListComponent],
  templateUrl: './trip-insurance-card.component.html',
  styleUrl: './trip-insurance-card.component.scss',
})
export class TripInsuranceCardComponent {
  private readonly dialogues = inject(DialogueService);

  /** For each traveler. Nothing until it is known. */
  readonly price = input<number>();
  /** The insurer's own. */
  readonly priceUSD = input<number>();
  readonly currency = input('USD');
  readonly travelers = model<InsuranceTraveler[]>([]);
  /** Turned on, it has the member say yes or no. */
  readonly forceCheck = input(false);

  readonly insuranceOpened = output();

  /** Also while the first traveler is being entered. */
  protected readonly isChecked = linkedSignal(() => this.travelers().length > 0);
  protected readonly money = money;

  constructor() {
    addIcons({ umbrellaOutline });
    inject(BackgroundService).fetchAhead(loadTravelerForm);
    effect(() => {
      if (this.forceCheck()) untracked(() => void this.askForDecision());
    });
  }

  protected toggle(): void {
    if (this.isChecked()) this.insure([]);
    else this.open();
  }

  protected insure(travelers: InsuranceTraveler[]): void {
    this.travelers.set(travelers);
    this.isChecked.set(travelers.length > 0);
  }

  private open(): void {
    this.isChecked.set(true);
    this.insuranceOpened.emit();
  }

  private async askForDecision(): Promise<void> {
    this.insuranceOpened.emit();
    const isWanted = await this.dialogues.open(
      import('./insurance-force-confirmation.component').then((m) => m.InsuranceForceConfirmationComponent),
      { heading: _('trip_insurance'), inputs: { price: money(this.priceUSD(), 'USD', 2) } },
    );
    if (isWanted) this.open();
  }
}
