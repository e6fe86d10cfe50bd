/*
 * Edits the name and email of whoever receives a gift card. Both come in as inputs, are copied
 * into the form once, and go back together through dismiss when they are valid.
 */
import { Component, ElementRef, inject, input, OnInit } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { showMistakes } from '@app/core/forms/show-mistakes';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { GiftCardRecipient } from './gift-card-recipient.model';

/** Asks who receives a gift card. */
@Component({
  selector: 'virtual-gift-card-recipient-form',
  imports: [DialogueHeaderComponent, PAGE_PARTS, ReactiveFormsModule, TextFieldComponent, TranslatePipe],
  templateUrl: './virtual-gift-card-recipient-form.component.html',
  styleUrl: '../order-form.scss',
})
export class VirtualGiftCardRecipientFormComponent implements OnInit {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  /**
   * The defaults serve the first opening, when there is no recipient to pass in. The names match
   * the fields of GiftCardRecipient, so that one can be passed as the inputs.
   */
  readonly fullName = input('');
  readonly email = input('');
  readonly dismiss = dismissal<GiftCardRecipient>();

  protected readonly recipientForm = inject(NonNullableFormBuilder).group({
    fullName: ['', Validators.required],
    email: ['', [Validators.required, Validators.email]],
  });

  /**
   * Runs once the inputs are set. setValue() wants a value for each control, so a control added to
   * the form needs one here too.
   */
  ngOnInit(): void {
    this.recipientForm.setValue({ fullName: this.fullName(), email: this.email() });
  }

  protected onRecipientSubmit(): void {
    if (this.recipientForm.invalid) showMistakes(this.recipientForm, this.element);
    else void this.dismiss(this.recipientForm.getRawValue());
  }
}
