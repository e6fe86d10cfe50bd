import { Directive, inject, Injector, signal } from '@angular/core';
import { AbstractControl, ControlValueAccessor, NgControl } from '@angular/forms';

/**
 * What the fields of a form have in common. Each is written `<orvo-text-field label="email" [formControl]="email" />`:
 * it shows the value of its control, is switched off with it and ends with an `orvo-field-error`.
 */
@Directive()
export abstract class FormField<Value> implements ControlValueAccessor {
  private readonly injector = inject(Injector);

  protected readonly value = signal<Value | null>(null);
  protected readonly isDisabled = signal(false);

  private onChange: (value: Value | null) => void = () => undefined;
  protected onTouched: () => void = () => undefined;

  /** The field is made before it. */
  protected get control(): AbstractControl | null | undefined {
    return this.injector.get(NgControl, null)?.control;
  }

  /** The member enters another value. */
  protected change(value: Value | null): void {
    this.value.set(value);
    this.onChange(value);
  }

  /** The same, letter by letter: a message stands until its mistake is mended. */
  protected edit(value: Value): void {
    this.change(value);
    if (this.control?.valid) this.control.markAsUntouched();
  }

  /** What is not finished is no mistake yet: a mistake shows when the member leaves it behind. */
  protected leave(): void {
    if (this.control?.dirty) this.onTouched();
  }

  writeValue(value: Value | null): void {
    this.value.set(value);
  }

  registerOnChange(onChange: (value: Value | null) => void): void {
    this.onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this.onTouched = onTouched;
  }

  setDisabledState(isDisabled: boolean): void {
    this.isDisabled.set(isDisabled);
  }
}
