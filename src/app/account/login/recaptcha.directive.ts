/*
 * Connects a captcha widget to a form control in both directions. The script is loaded first, then
 * the widget is rendered and hands its answers to the control. An empty value written by the form
 * goes the other way and resets the widget.
 */
import { DestroyRef, Directive, ElementRef, inject, input, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { defer, retry } from 'rxjs';
import { Captcha, Recaptcha } from '@app/core/vendors/recaptcha';

/**
 * Makes an element the captcha of a form; the control's value is the answer token. A token counts once:
 * `reset()` of the control asks for the next one.
 */
@Directive({
  selector: '[nbRecaptcha]',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: RecaptchaDirective, multi: true }],
})
export class RecaptchaDirective implements ControlValueAccessor, OnInit {
  private readonly recaptcha = inject(Recaptcha);
  private readonly place: HTMLElement = inject(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  /** The site key. */
  readonly key = input.required<string>();
  readonly lang = input<string>();

  private askAgain?: () => void;
  private onChange: (answer: string) => void = () => undefined;
  private onTouched: () => void = () => undefined;

  ngOnInit(): void {
    // `defer` calls `load()` anew for each retry; a promise that has failed would only fail again.
    // Retries go on every three seconds until the element is destroyed.
    defer(() => this.recaptcha.load(this.lang()))
      .pipe(retry({ delay: 3000 }), takeUntilDestroyed(this.destroyRef))
      .subscribe((captcha) => this.render(captcha));
  }

  writeValue(answer: string | null): void {
    // The form writes its first empty value before the widget exists, and then there is nothing to
    // reset.
    if (!answer) this.askAgain?.();
  }

  registerOnChange(onChange: (answer: string) => void): void {
    this.onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this.onTouched = onTouched;
  }

  private render(captcha: Captcha): void {
    const widget = captcha.render(this.place, {
      sitekey: this.key(),
      // An expired answer becomes an empty one, so a required control turns invalid again.
      callback: (answer) => this.answer(answer),
      'expired-callback': () => this.answer(''),
    });
    this.askAgain = () => captcha.reset(widget);
  }

  private answer(answer: string): void {
    this.onChange(answer);
    this.onTouched();
  }
}
