/*
 * Edits the message that goes with a gift card. The text comes in through an input, is copied into
 * a form once, and leaves through dismiss only when the form is valid. Meanwhile the counter
 * follows the control's value through computed signals.
 */
import { Component, computed, ElementRef, inject, input, OnInit } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { controlValue } from '@app/core/forms/control-value';
import { showMistakes } from '@app/core/forms/show-mistakes';
import { TextAreaComponent } from '@app/core/forms/text-area.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

const personalMessageLimit = 350;

/** Asks for some words to whoever receives a gift card. */
@Component({
  selector: 'virtual-gift-card-message-form',
  imports: [DialogueHeaderComponent, PAGE_PARTS, ReactiveFormsModule, TextAreaComponent, TranslatePipe],
  templateUrl: './virtual-gift-card-message-form.component.html',
  styleUrls: ['../order-form.scss', './virtual-gift-card-message-form.component.scss'],
})
export class VirtualGiftCardMessageFormComponent implements OnInit {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  readonly personalMessage = input('');
  readonly dismiss = dismissal<{ message: string }>();

  /**
   * An empty message is a mistake, so the dialogue can't hand one back through submitting.
   */
  protected readonly messageForm = inject(NonNullableFormBuilder).group({
    message: ['', Validators.required],
  });
  protected readonly limit = personalMessageLimit;
  private readonly message = controlValue(() => this.messageForm.controls.message);
  /**
   * Counts UTF-16 units, as length does in JavaScript, so a flag emoji adds four.
   */
  private readonly length = computed(() => this.message().length);
  /** A word that the keyboard still puts together may be longer than the rest. */
  protected readonly charsLeft = computed(() => Math.max(0, personalMessageLimit - this.length()));
  /**
   * With 199 characters it is 'short', from 200 to 299 'medium' and from 300 on 'long'.
   */
  protected readonly charCountClass = computed(() => {
    if (this.length() < 200) return 'short';
    return this.length() < 300 ? 'medium' : 'long';
  });

  /**
   * Inputs have no values from outside yet while the fields are initialised, so the form is filled
   * here.
   */
  ngOnInit(): void {
    this.messageForm.setValue({ message: this.personalMessage() });
  }

  protected onMessageSubmit(): void {
    // With mistakes the dialogue stays open and shows them within this element.
    if (this.messageForm.invalid) showMistakes(this.messageForm, this.element);
    else void this.dismiss(this.messageForm.getRawValue());
  }
}
