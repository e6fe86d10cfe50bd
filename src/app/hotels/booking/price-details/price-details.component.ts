/*
 * Takes finished price cards for its template to draw, and opens a dialogue for an item that has
 * details. It computes no prices itself.
 */
import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForwardOutline } from 'ionicons/icons';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { PriceCard, PriceItem } from './price-card.model';

/** What makes up a price, line by line. */
@Component({
  selector: 'price-details',
  imports: [IonIcon, TranslatePipe],
  templateUrl: './price-details.component.html',
  styleUrl: './price-details.component.scss',
})
export class PriceDetailsComponent {
  private readonly dialogues = inject(DialogueService);

  readonly cards = input.required<PriceCard[]>();

  constructor() {
    // Registers the icon, so that an `ion-icon` finds it by name without fetching a file.
    addIcons({ chevronForwardOutline });
  }

  /**
   * `details_title` is optional in an item, hence the default. The dialogue's component is loaded
   * by the first call that needs it.
   */
  protected async showDetails({ details, details_title = '' }: PriceItem): Promise<void> {
    await this.dialogues.open(
      import('./price-item-details.component').then((m) => m.PriceItemDetailsComponent),
      { heading: details_title, inputs: { details } },
    );
  }
}
