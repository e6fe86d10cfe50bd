import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { caretDown, lockClosedOutline } from 'ionicons/icons';
import { PageInFrontService } from '@app/core/background/page-in-front.service';

export interface Choice {
  value: string;
  /** As it is shown. */
  label: string;
}

/** A choice as one part of a form field. The phone's own list: it is quick to search, and there are hundreds of countries. */
@Component({
  selector: 'orvo-pick-list',
  imports: [IonIcon, TranslatePipe],
  templateUrl: './pick-list.component.html',
  styleUrl: './pick-list.component.scss',
})
export class PickListComponent {
  /** A translation key. */
  readonly label = input.required<string>();
  readonly choices = input.required<Choice[]>();
  readonly value = input<string | null>();
  /** What stands for the choice while the list is closed, if not its label. */
  readonly text = input<string>();
  readonly disabled = input(false);
  readonly isInvalid = input(false);
  /** The id of what describes it. */
  readonly describedBy = input<string>();
  readonly autocomplete = input<string>();

  readonly picked = output<string>();
  readonly left = output();

  protected readonly chosen = computed(() =>
    this.choices().find(({ value }) => value === (this.value() ?? '')),
  );
  /** The choices may still be on their way, or lack what is on file. */
  protected readonly shownText = computed(() => this.text() ?? this.chosen()?.label ?? this.value() ?? '');
  /** A slow phone takes half a second for hundreds of options: the page opens with the one that shows. */
  protected readonly isFilled = signal(false);
  protected readonly options = computed(() => {
    const chosen = this.chosen();
    if (this.isFilled()) return this.choices();
    return chosen ? [chosen] : [];
  });

  constructor() {
    addIcons({ caretDown, lockClosedOutline });
    void inject(PageInFrontService)
      .complete()
      .then(() => this.isFilled.set(true));
  }
}
