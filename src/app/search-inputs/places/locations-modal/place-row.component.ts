import { Component, computed, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';

/** A place to pick from a list. */
@Component({
  selector: 'orvo-place-row',
  imports: [IonIcon, IonItem, IonLabel, IonSpinner, TranslatePipe],
  templateUrl: './place-row.component.html',
  styleUrl: './place-row.component.scss',
})
export class PlaceRowComponent {
  readonly text = input.required<string>();
  readonly icon = input.required<string>();
  /** Where the member is now. */
  readonly isHere = input(false);
  /** Picked, and being looked up. */
  readonly isPending = input(false);
  readonly disabled = input(false);
  readonly removable = input(false);
  readonly pick = output();
  readonly remove = output();

  /** What stands before the first comma tells places apart. Commas in brackets do not count. */
  protected readonly title = computed(() => this.text().split(/,(?![^(]*\))/, 1)[0]);
  protected readonly rest = computed(() => this.text().slice(this.title().length));

  constructor() {
    addIcons({ close });
  }
}
