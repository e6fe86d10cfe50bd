import { Component, inject, input, signal } from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { cameraOutline, closeOutline } from 'ionicons/icons';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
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
export class FileFieldComponent implements ControlValueAccessor {
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);

  /** A translation key, like the next. */
  readonly label = input.required<string>();
  readonly hint = input.required<string>();

  protected readonly file = signal<File | null>(null);

  private onChange: (file: File | null) => void = () => undefined;
  private onTouched: () => void = () => undefined;

  constructor() {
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
      void this.alertHelper.showAlertTryAgain(
        this.translate.instant('generic_error'),
        this.translate.instant('error'),
      );
    }
  }

  protected take(file: File | null): void {
    this.file.set(file);
    this.onChange(file);
    this.onTouched();
  }

  writeValue(file: File | null): void {
    this.file.set(file);
  }

  registerOnChange(onChange: (file: File | null) => void): void {
    this.onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this.onTouched = onTouched;
  }
}
