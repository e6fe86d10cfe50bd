/*
 * A dialogue for three choices that hang together: the class and the entitlement determine which
 * priority codes exist. On opening, the earlier choice or else the company's is filled in; from
 * then on each change of class or entitlement runs `offerPriority`, which picks a fitting code and
 * renews the locks. The signals made from the two controls keep the offered list in step with
 * them. Selecting hands the three values to whoever opened the dialogue, cancelling hands over
 * nothing.
 */
import { Component, computed, DestroyRef, ElementRef, inject, input, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { merge } from 'rxjs';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { controlValue } from '@app/core/forms/control-value';
import { SelectFieldComponent } from '@app/core/forms/select-field.component';
import { showMistakes } from '@app/core/forms/show-mistakes';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { BoardingPriority, CobusAuthorizationPage, Coded } from '../cobus-admin.model';
import { priorityCodesOf } from './priority-codes';

const choice = () => new FormControl('', { nonNullable: true, validators: Validators.required });
const choicesOf = (entries: readonly Coded[]) =>
  entries.map(({ code, name }) => ({ value: code, label: name }));

/** Asks which seats the employee gets, and how urgent the trip is. */
@Component({
  selector: 'boarding-priority',
  imports: [DialogueHeaderComponent, PAGE_PARTS, ReactiveFormsModule, SelectFieldComponent, TranslatePipe],
  template: `
    <orvo-dialogue-header>
      <ion-button (click)="dismiss()">{{ 'cancel' | translate }}</ion-button>
    </orvo-dialogue-header>
    <ion-content class="inset">
      <form class="fields" [formGroup]="form">
        <orvo-select-field
          label="flights.booking_class"
          formControlName="bookingClass"
          [choices]="classes()"
        />
        <orvo-select-field
          label="flights.entitlement"
          formControlName="entitlement"
          [choices]="entitlements()"
        />
        <orvo-select-field
          label="flights.priority_code"
          formControlName="boardingPriority"
          [choices]="priorityCodes()"
        />
      </form>
    </ion-content>
    <ion-footer>
      <ion-button expand="block" (click)="select()">{{ 'select' | translate }}</ion-button>
    </ion-footer>
  `,
})
export class BoardingPriorityComponent implements OnInit {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  readonly page = input.required<CobusAuthorizationPage>();
  /** What was chosen before; empty texts at first. */
  readonly chosen = input.required<BoardingPriority>();

  protected readonly form = new FormGroup({
    bookingClass: choice(),
    entitlement: choice(),
    boardingPriority: choice(),
  });
  protected readonly classes = computed(() => choicesOf(this.page().classOfServices));
  protected readonly entitlements = computed(() => choicesOf(this.page().entitlements));
  /**
   * A computed value does not notice changes of a form control. Without these two signals the list
   * of codes would stay as it was at the start.
   */
  private readonly bookingClass = controlValue(() => this.form.controls.bookingClass);
  private readonly entitlement = controlValue(() => this.form.controls.entitlement);
  protected readonly priorityCodes = computed(() =>
    choicesOf(priorityCodesOf(this.page(), this.bookingClass(), this.entitlement())),
  );

  /** Whoever just leaves changes nothing. */
  readonly dismiss = dismissal<BoardingPriority>();

  /**
   * The inputs can be read here but not yet in the constructor. The subscription comes last, so
   * that filling in the first values does not run `offerPriority` without the code chosen before.
   */
  ngOnInit(): void {
    const { controls } = this.form;
    const { config } = this.page();
    const chosen = this.chosen();
    // An empty text means that nothing was chosen, so `||` has to pass over it; `??` would keep it
    // and hide the company's class.
    controls.bookingClass.setValue(chosen.bookingClass || (config.bookingClass?.selected ?? ''));
    controls.entitlement.setValue(chosen.entitlement || (config.entitlement?.selected ?? ''));
    this.offerPriority(chosen.boardingPriority);
    // The priority code is not among the sources, so setting it in `offerPriority` does not call
    // that method again.
    merge(controls.bookingClass.valueChanges, controls.entitlement.valueChanges)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.offerPriority());
  }

  protected select(): void {
    // Locked controls do not count for the validity, and `value` would leave them out. The raw
    // value still has them, such as an entitlement fixed to 'PS'.
    if (this.form.invalid) showMistakes(this.form, this.element);
    else void this.dismiss(this.form.getRawValue());
  }

  /** Each class and entitlement has its own codes. */
  private offerPriority(wanted?: string): void {
    // Reads the controls themselves and not the value of the group, which is not yet renewed when
    // a control reports its change.
    const { bookingClass, entitlement, boardingPriority } = this.form.controls;
    const { config } = this.page();
    const codes = priorityCodesOf(this.page(), bookingClass.value, entitlement.value).map(({ code }) => code);
    // The earlier choice goes before the company's, but each counts only if the class has it. With
    // 'PS1' and 'PS2' on offer, 'PS2' from the company wins over the first code; where only 'PF1'
    // exists, neither fits and 'PF1' is taken. Without codes the field becomes empty and, being
    // required, holds the form back unless it is locked.
    const known = [wanted, config.boardingPriority?.selected].find((code) => code && codes.includes(code));
    boardingPriority.setValue(known ?? codes[0] ?? '');

    setLock(bookingClass, !!config.bookingClass?.disabled);
    // Locked by the company or for want of a class; the priority code likewise waits for the
    // entitlement. This runs on each change, so a lock opens once the field before it is filled.
    setLock(entitlement, !!config.entitlement?.disabled || !bookingClass.value);
    setLock(boardingPriority, !!config.boardingPriority?.disabled || !entitlement.value);
  }
}

/**
 * Enabling or disabling a control normally reports a change of value. For class and entitlement
 * that would run `offerPriority` again, which sets the locks again, and so on without end.
 */
function setLock(control: FormControl, isLocked: boolean): void {
  if (isLocked) control.disable({ emitEvent: false });
  else control.enable({ emitEvent: false });
}
