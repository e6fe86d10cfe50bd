import { Component, computed, inject, input, OnChanges, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { AbstractControl, ValidationErrors } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { InterpolationParameters } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { alertCircle } from 'ionicons/icons';
import { EMPTY, switchMap } from 'rxjs';
import { ErrorMessagesService } from './error-messages.service';

/**
 * The row under a form field that says what is wrong with it. It decides whether to show whenever an input changes,
 * so bind one that follows the control, or use `orvo-field-error`, which does.
 */
@Component({
  selector: 'orvo-error-display',
  imports: [IonIcon],
  templateUrl: './error-display.component.html',
  styleUrl: './error-display.component.scss',
})
export class ErrorDisplayComponent implements OnChanges {
  private readonly errorMessages = inject(ErrorMessagesService);

  readonly control = input<AbstractControl | null>();
  /** A translated text. */
  readonly fieldLabel = input('');
  readonly isShown = input(false);
  /** Leaves it to `isShown` alone whether the row shows. */
  readonly externalHandler = input(false);
  readonly params = input<InterpolationParameters>();
  readonly customMessage = input('');

  protected readonly shown = signal(false);
  protected readonly message = computed(() => {
    const [error] = Object.entries(this.errors() ?? {});
    if (!error) return '';
    const [key, value] = error;
    // The message for an e-mail address whose domain is blocked names it.
    const params = { domain: String(this.control()?.value).split('@')[1], ...value, ...this.params() };
    return key === 'errorMessageKey'
      ? this.errorMessages.getErrorMessage(value, params)
      : this.errorMessages.getValidatorErrorMessage(key, params);
  });

  private readonly errors = signal<ValidationErrors | null>(null);

  constructor() {
    addIcons({ alertCircle });
    // While the row stands, the next mistake may be another one.
    toObservable(this.control)
      .pipe(
        switchMap((control) => control?.events ?? EMPTY),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.errors.set(this.control()?.errors ?? null));
  }

  ngOnChanges(): void {
    const control = this.control();
    this.shown.set(this.externalHandler() ? this.isShown() : !!control?.invalid && control.touched);
    this.errors.set(control?.errors ?? null);
  }
}
