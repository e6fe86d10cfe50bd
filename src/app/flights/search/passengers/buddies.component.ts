import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { _, TranslatePipe } from '@ngx-translate/core';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { controlValue } from '@app/core/forms/control-value';
import { StepperComponent } from '@app/core/widgets/stepper.component';
import { BuddyHistoryEntry, Relation, SpecialPassengerSection } from '../flight-search.model';
import { newSpecialPassenger, SearchForm, SpecialPassengerRow } from '../search-form';
import { BuddyHistoryComponent } from './buddy-history.component';
import { BuddyComponent } from './buddy.component';

/** Adds and removes passengers by name, in the search form itself. Between the tags stands what is to know of them. */
@Component({
  selector: 'orvo-buddies',
  imports: [BuddyComponent, IonButton, StepperComponent, TranslatePipe],
  templateUrl: './buddies.component.html',
  styles: `
    ion-button {
      margin-top: 8px;
    }

    orvo-buddy {
      margin-top: 16px;
    }
  `,
})
export class BuddiesComponent {
  private readonly dialogues = inject(DialogueService);

  readonly parentForm = input.required<SearchForm>();
  /** What they are called: a translation key, or as it stands. */
  readonly label = input.required<string>();
  /** Shows only its passengers. */
  readonly section = input<SpecialPassengerSection>();
  /** The most that there may be. */
  readonly count = input(0);
  /** Who has come along before. */
  readonly history = input<BuddyHistoryEntry[]>([]);
  readonly historyLabel = input<string>(_('flights.buddy_history'));
  readonly relationships = input<Relation[]>([]);

  private readonly rows = computed(() => this.parentForm().controls.special_passengers);
  private readonly passengers = controlValue(this.rows);
  protected readonly buddies = computed(() => {
    const section = this.section();
    return this.passengers().flatMap(({ relationshipId }, index) =>
      !section || relationshipId === section.relationshipId ? this.rows().at(index) : [],
    );
  });
  protected readonly canAdd = computed(() => this.buddies().length < this.count());

  protected add(known?: BuddyHistoryEntry): void {
    if (!this.canAdd()) return;
    const section = this.section();
    const row = newSpecialPassenger({
      ...known,
      // Under that of another section nobody would see them here.
      relationshipId: section?.relationshipId ?? known?.relationshipId,
      nationality: known?.nationality || section?.nationality,
    });
    // The member cannot mend it: it says at once why it won't do.
    if (known) row.markAllAsTouched();
    this.rows().push(row);
  }

  protected remove(buddy: SpecialPassengerRow | undefined): void {
    const index = this.rows().controls.findIndex((row) => row === buddy);
    if (index >= 0) this.rows().removeAt(index);
  }

  protected async showHistory(): Promise<void> {
    const buddyHistory = this.history();
    const buddiesSelected = buddyHistory.filter((entry) => this.rowsOf(entry).length);
    const chosen = await this.dialogues.open(BuddyHistoryComponent, {
      heading: _('flights.buddy_history'),
      inputs: { buddyHistory, buddiesSelected },
    });
    if (!chosen) return;
    // Whoever leaves makes room for others.
    for (const entry of buddiesSelected) {
      if (!chosen.buddies.includes(entry)) this.rowsOf(entry).forEach((row) => this.remove(row));
    }
    for (const entry of chosen.buddies) {
      if (!buddiesSelected.includes(entry)) this.add(entry);
    }
  }

  private rowsOf(entry: BuddyHistoryEntry): SpecialPassengerRow[] {
    const fields = ['passenger_id', 'first_name', 'middle_name', 'last_name'] as const;
    return this.buddies().filter(({ value }) =>
      fields.every((field) => value[field] === (entry[field] ?? '')),
    );
  }
}
