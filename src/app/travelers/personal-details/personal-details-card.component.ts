import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle, chevronForwardOutline, personOutline } from 'ionicons/icons';
import { CapitalLetterPipe } from '@app/core/widgets/capital-letter.pipe';

/** The step of a checkout that asks who it is for: it opens the details, and names the person once they are complete. */
@Component({
  selector: 'orvo-personal-details-card',
  imports: [CapitalLetterPipe, IonIcon, TranslatePipe],
  templateUrl: './personal-details-card.component.html',
  styles: 'span { color: var(--ion-color-primary) }',
})
export class PersonalDetailsCardComponent {
  readonly firstName = input('');
  readonly lastName = input('');
  readonly isValid = input(false);
  /** A translation key. */
  readonly headerTitle = input<string>(_('add_guest_details'));

  readonly cardClicked = output();

  constructor() {
    addIcons({ checkmarkCircle, chevronForwardOutline, personOutline });
  }
}
