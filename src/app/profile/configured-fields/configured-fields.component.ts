/*
 * Sorts the fields of a form by what the configuration says of them. A true `show` keeps a field
 * in its group, an explicit false puts it in a flat list of hidden fields, and a field without
 * configuration is in neither. Both lists are computed from the inputs and so follow a new
 * configuration. The form itself comes ready made and isn't changed by this class.
 */
import { Component, computed, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { ProfileFieldConfig } from '@app/account/member/profile.model';
import { DateFieldComponent } from '@app/core/forms/date-field.component';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { Choice } from '@app/core/forms/pick-list.component';
import { SelectFieldComponent } from '@app/core/forms/select-field.component';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { ConfiguredField, ConfiguredForm } from './configured-form';

/** The fields of a `configuredForm`, in groups. */
@Component({
  selector: 'orvo-configured-fields',
  imports: [
    DateFieldComponent,
    FieldErrorComponent,
    IonToggle,
    ReactiveFormsModule,
    SelectFieldComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './configured-fields.component.html',
  styles: `
    :host {
      display: block;
    }

    ion-toggle {
      display: block;
      width: auto;
      padding-inline: 16px;
    }
  `,
})
export class ConfiguredFieldsComponent {
  readonly groups = input.required<ConfiguredField[][]>();
  readonly form = input.required<ConfiguredForm>();
  /**
   * Looked up by field name. A name may be missing: `configuredForm` makes no control for it
   * either.
   */
  readonly config = input.required<ProfileFieldConfig>();
  /** By the names of the fields. */
  readonly choices = input.required<Record<string, Choice[]>>();

  /**
   * A group with nothing left to show drops out. Of groups with 5, 3 and 2 fields, the last one
   * all hidden, two remain in their order.
   */
  protected readonly shownGroups = computed(() =>
    this.groups()
      .map((group) => group.filter(({ name }) => this.config()[name]?.show))
      .filter((group) => group.length),
  );
  /** What is missing in them can only be told. */
  protected readonly hiddenFields = computed(() =>
    this.groups()
      .flat()
      .filter(({ name }) => this.config()[name]?.show === false),
  );
}
