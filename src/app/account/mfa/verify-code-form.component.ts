import {
  afterNextRender,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  model,
  OnInit,
  output,
  untracked,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormArray, FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { alertCircle } from 'ionicons/icons';
import { from } from 'rxjs';
import { ErrorDisplayComponent } from '@app/core/forms/error-display.component';
import { TranslateHtmlPipe } from '@app/core/i18n/translate-html.pipe';
import { SmsListenerService } from '@app/core/phone/sms-listener.service';
import { environment } from '@app/core/settings/environment';

const LENGTH = 6;
const RESEND_LOCK = 30_000;

/** Six boxes for a code that came by e-mail or SMS. With `onlyShowMfaCode` they show what came by push. */
@Component({
  selector: 'verify-code-form',
  imports: [ErrorDisplayComponent, IonButton, IonIcon, ReactiveFormsModule, TranslateHtmlPipe, TranslatePipe],
  templateUrl: './verify-code-form.component.html',
  styleUrl: './verify-code-form.component.scss',
  host: { '(document:paste)': 'onPasteCode($event)' },
})
export class VerifyCodeFormComponent implements OnInit {
  /** The texts of 2-Step Security instead of those of a password reset. */
  readonly isMFA = input(false);
  readonly onlyShowMfaCode = input(false);
  readonly mfaCode = input('');
  /** The last code went by e-mail, not by SMS. */
  readonly isEmail = input(false);
  readonly emailAddressDisplay = input<string>();
  /** May hold markup. */
  readonly errorMessage = input('');
  /** No new code for now. It ends by itself; the caller may end it earlier, when no code was sent. */
  readonly resendInProgress = model(false);
  readonly showSwitchMethod = input(false);
  readonly showVerifyButtons = input(true);
  readonly isMaxAttempts = input(false);

  /** The digits under "0" to "5". */
  readonly formSubmitted = output<Record<string, string>>();
  readonly resendCodeAction = output();
  readonly switchMethodAction = output();

  private readonly destroyRef = inject(DestroyRef);
  private readonly smsListenerService = inject(SmsListenerService);
  private readonly form: HTMLElement = inject(ElementRef).nativeElement;
  private readonly inputs = viewChildren<ElementRef<HTMLInputElement>>('box');

  protected readonly helpDeskRequestUrl = environment.helpDeskRequestUrl;
  protected readonly code = new FormArray(
    Array.from(
      { length: LENGTH },
      () => new FormControl('', { nonNullable: true, validators: Validators.required }),
    ),
  );

  constructor() {
    addIcons({ alertCircle });
    // An ion-content that is new as well shows what is in it one frame later.
    afterNextRender(() => requestAnimationFrame(() => this.focus(0)));

    effect((onCleanup) => {
      if (!this.resendInProgress()) return;
      const lock = setTimeout(() => this.resendInProgress.set(false), RESEND_LOCK);
      onCleanup(() => clearTimeout(lock));
    });
    // A refused code has to be typed anew.
    effect(() => {
      if (this.errorMessage()) untracked(() => this.clear());
    });
  }

  ngOnInit(): void {
    if (this.onlyShowMfaCode()) {
      this.fill(this.mfaCode());
    } else {
      this.resendInProgress.set(true);
      this.readSms();
    }
  }

  /** The first box that the member has left empty. */
  protected get missing(): FormControl<string> | undefined {
    return this.code.controls.find(({ invalid, touched, dirty }) => invalid && touched && dirty);
  }

  protected onInput(index: number, typed: string): void {
    const digits = typed.replace(/\D/g, '');
    if (digits.length >= LENGTH) {
      // The keyboard has suggested the code from the message.
      this.fill(digits.slice(-LENGTH));
      this.onCodeFormSubmitted();
      return;
    }
    this.code.at(index).setValue(digits.charAt(0));
    if (digits) this.focus(index + 1);
  }

  /** As in a single field: what stands before the cursor goes, also when that is in the box before. */
  protected onBackspace(index: number, event: Event): void {
    if (this.code.at(index).value || !index || this.onlyShowMfaCode()) return;
    event.preventDefault();
    this.code.at(index - 1).setValue('');
    this.focus(index - 1);
  }

  /** Wherever it is pasted, unless into another field: a page with some may lie over this one. */
  protected onPasteCode(event: ClipboardEvent): void {
    const isElsewhere = event.target instanceof HTMLInputElement && !this.form.contains(event.target);
    if (this.onlyShowMfaCode() || isElsewhere) return;
    event.preventDefault();
    const digits = event.clipboardData?.getData('text/plain').replace(/\D/g, '').slice(0, LENGTH);
    if (digits?.length !== LENGTH) return;
    this.fill(digits);
    this.focus(LENGTH - 1);
  }

  protected onCodeFormSubmitted(): void {
    if (this.onlyShowMfaCode()) return;
    if (this.code.valid) {
      this.formSubmitted.emit(Object.fromEntries(this.code.getRawValue().entries()));
    } else {
      this.code.markAllAsTouched();
      this.code.markAllAsDirty();
    }
  }

  protected resendCode(): void {
    this.awaitNewCode();
    this.resendCodeAction.emit();
  }

  protected switchMethod(): void {
    this.awaitNewCode();
    this.switchMethodAction.emit();
  }

  private readSms(): void {
    from(this.smsListenerService.startWatching())
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        const [sms] = this.smsListenerService.getCodeSub.value;
        const code = codeIn(sms?.Message);
        if (!code) return;
        this.fill(code);
        this.onCodeFormSubmitted();
      });
  }

  private awaitNewCode(): void {
    this.resendInProgress.set(true);
    this.clear();
  }

  private clear(): void {
    this.code.reset();
    this.focus(0);
  }

  private fill(code: string): void {
    this.code.controls.forEach((box, index) => box.setValue(code.charAt(index)));
  }

  private focus(index: number): void {
    if (!this.onlyShowMfaCode()) this.inputs()[index]?.nativeElement.focus();
  }
}

/** "Your code is 123456": it stands behind the first "is" of the first line. */
function codeIn(sms = ''): string | undefined {
  const code = sms.split('\n')[0].split('is')[1]?.trim();
  return /^\d{6}$/.test(code) ? code : undefined;
}
