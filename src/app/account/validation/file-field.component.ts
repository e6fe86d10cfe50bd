import { Component, inject, input } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { cameraOutline, closeOutline } from 'ionicons/icons';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { FormField } from '@app/core/forms/form-field';
import { AlertHelper } from '@app/core/services/alert.helper';

/** In megabytes. */
const MAX_FILE_SIZE = 2;

/** A picture that goes with a form: taken now, or found on the device. Its value is the file, or null. */
@Component({
  selector: 'orvo-file-field',
  imports: [FieldErrorComponent, IonButton, IonIcon, TranslatePipe],
  templateUrl: './file-field.component.html',
  styleUrl: './file-field.component.scss',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: FileFieldComponent, multi: true }],
})
export class FileFieldComponent extends FormField<File> {
  private readonly alertHelper = inject(AlertHelper);

  /** A translation key, like the next. */
  readonly label = input.required<string>();
  readonly hint = input.required<string>();

  constructor() {
    super();
    addIcons({ cameraOutline, closeOutline });
  }

  protected onFileChange(input: HTMLInputElement): void {
    const file = input.files?.[0];
    // Else the browser would not tell when the same file is chosen again.
    input.value = '';
    if (!file) return;

    const isTooLarge = file.size / 1024 / 1024 > MAX_FILE_SIZE;
    this.take(isTooLarge ? null : file);
    if (isTooLarge) {
      void this.alertHelper.tellFailure(undefined, { buttons: ['Try Again'] });
    }
  }

  protected take(file: File | null): void {
    this.change(file);
    this.onTouched();
  }
}
