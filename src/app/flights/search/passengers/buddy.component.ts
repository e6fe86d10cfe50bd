/*
 * Edits one passenger's row in the search form. The pick list works with texts while the row keeps
 * the id as the relations have it, so ids become texts on the way to the list and are looked up
 * again on the way back. A removal is left to the parent, which owns the rows.
 */
import { Component, computed, input, output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { controlValue } from '@app/core/forms/control-value';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { PickListComponent } from '@app/core/forms/pick-list.component';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { Relation } from '../flight-search.model';
import { SpecialPassengerRow } from '../search-form';

/** One passenger by name. */
@Component({
  selector: 'orvo-buddy',
  imports: [
    FieldErrorComponent,
    IonButton,
    PickListComponent,
    ReactiveFormsModule,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './buddy.component.html',
  styles: `
    :host {
      display: block;
    }

    ion-button {
      --border-radius: 0;
      width: 100%;
      min-height: 3rem;
      margin: 0;
    }
  `,
})
export class BuddyComponent {
  readonly buddy = input.required<SpecialPassengerRow>();
  /** What they can be to the employee. Asks for none without any. */
  readonly relationships = input<Relation[]>([]);
  /** Can only be removed. */
  readonly disabled = input(false);
  readonly deleted = output<SpecialPassengerRow>();

  /**
   * Computed, so that the relation followed is that of the current row when the input changes.
   */
  private readonly relation = computed(() => this.buddy().controls.relationshipId);
  private readonly relationshipId = controlValue(this.relation);
  protected readonly chosen = computed(() => String(this.relationshipId()));
  protected readonly choices = computed(() => {
    const descriptions = new Map<string, string>();
    for (const { id, description } of this.relationships()) {
      // The first description of an id wins, without what follows its bracket: 'Spouse (SP)' and
      // 'Husband', both with id 4, become the one choice '4', 'Spouse'.
      if (!descriptions.has(String(id))) descriptions.set(String(id), description.split('(')[0].trim());
    }
    return Array.from(descriptions, ([value, label]) => ({ value, label }));
  });

  protected choose(chosen: string): void {
    // Finds the id in its own type: '5' gives the number 5 if the relation has it so. A text that
    // fits no relation empties the control.
    const { id } = this.relationships().find((relation) => String(relation.id) === chosen) ?? { id: '' };
    this.relation().setValue(id);
  }
}
