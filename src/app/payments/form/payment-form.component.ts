import { Component, computed, ElementRef, inject, input, OnInit, output, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, ValidatorFn, Validators } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { cardOutline } from 'ionicons/icons';
import { distinctUntilChanged } from 'rxjs';
import { showMistakes } from '@app/core/forms/show-mistakes';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { digitsOf, TypistDirective } from '@app/core/forms/typist.directive';
import { AvailableCard, CreditCardHelper } from '@app/payments/card/credit-card.helper';
import { PaymentFormValue, PaymentInformation } from '@app/payments/card/payment-information';
import { AddressFormComponent } from '@app/travelers/address/address-form.component';
import { typeCardNumber, typeExpiration, typeSecurityCode } from './typed-card';

/** What a card field says of a mistake: the words of the card's own rules, or that it is invalid. */
function inWords(rule: () => ValidatorFn | null): ValidatorFn {
  return (control) => {
    const errors = rule()?.(control);
    return errors ? { errorMessageKey: errors['customError'] ?? _('validation_errors.default') } : null;
  };
}

function field(...rules: ValidatorFn[]): FormControl<string> {
  const rule = Validators.compose([Validators.required, ...rules]);
  return new FormControl('', { nonNullable: true, validators: inWords(() => rule) });
}

/** Takes a card and its billing address. It only reads what it is given. */
@Component({
  selector: 'payment-form',
  imports: [
    AddressFormComponent,
    IonIcon,
    IonToggle,
    ReactiveFormsModule,
    TextFieldComponent,
    TranslatePipe,
    TypistDirective,
  ],
  templateUrl: './payment-form.component.html',
  styleUrl: './payment-form.component.scss',
})
export class PaymentFormComponent implements OnInit {
  private readonly page: HTMLElement = inject(ElementRef).nativeElement;

  /** The address always begins with what it holds, the card only with `prefill`. */
  readonly paymentInformation = input(new PaymentInformation());
  readonly prefill = input(false);
  /** Its date has to be given anew. */
  readonly isCardExpired = input(false);
  /** Without number and code the form is for a stored card, whose token passes through. */
  readonly showCardNumber = input(true);
  readonly showCVV = input(true);
  readonly showSaveToggle = input(true);
  readonly showBusinessToggle = input(true);
  /** The host stores the card in any case. */
  readonly autoSave = input(false);
  readonly availableCreditCards = input<AvailableCard[]>([]);
  readonly currency = input<string>();
  /** The insurer wants the address also where the card doesn't. */
  readonly isInsuranceSelected = input(false);
  /** More rules for the card number. */
  readonly extraValidators = input<ValidatorFn[]>([]);
  readonly cityMaxLength = input(100);
  readonly addressMaxLength = input(100);

  readonly submitPayment = output<PaymentFormValue>();

  private readonly address = viewChild(AddressFormComponent);

  private readonly numberRules = computed(() => {
    const available = this.availableCreditCards();
    const isForeign = available.length > 0 && CreditCardHelper.isForeignCurrencyBooking(this.currency());
    return Validators.compose([
      Validators.required,
      CreditCardHelper.acceptedCard(available),
      isForeign ? CreditCardHelper.isForeignCurrencyCompatible() : null,
      ...this.extraValidators(),
    ]);
  });

  private readonly cardNumber = new FormControl('', {
    nonNullable: true,
    validators: inWords(() => this.numberRules()),
  });
  private readonly number = toSignal(this.cardNumber.valueChanges, { initialValue: '' });
  protected readonly type = computed(() => CreditCardHelper.getCreditCardType(digitsOf(this.number())));
  private readonly codeLength = computed(() => (this.type().code === 'amex' ? 4 : 3));

  protected readonly form = new FormGroup({
    firstName: field(),
    lastName: field(),
    cardNumber: this.cardNumber,
    expiration: field(CreditCardHelper.expireDateValidator()),
    ccv: field(({ value }) => (value.length === this.codeLength() ? null : { codeLength: true })),
    saveCard: new FormControl(false, { nonNullable: true }),
    isBusiness: new FormControl(false, { nonNullable: true }),
  });
  protected readonly controls = this.form.controls;

  protected readonly typists = { typeCardNumber, typeExpiration, typeSecurityCode };

  constructor() {
    addIcons({ cardOutline });
    // Another card has another code.
    this.cardNumber.valueChanges
      .pipe(distinctUntilChanged(), takeUntilDestroyed())
      .subscribe(() => this.controls.ccv.reset());
  }

  ngOnInit(): void {
    if (this.prefill()) this.fill(this.paymentInformation());
    this.controls.saveCard.setValue(this.showSaveToggle() || this.autoSave());
    if (!this.showCardNumber()) this.cardNumber.disable();
    if (!this.showCVV()) this.controls.ccv.disable();
  }

  /** Hands the card over, or names the mistakes. */
  onSubmitPayment(): void {
    if (this.isValid()) {
      this.submitPayment.emit(this.value());
    } else {
      this.address()?.validate();
      showMistakes(this.form, this.page);
    }
  }

  isValid(): boolean {
    return this.form.valid && (this.address()?.isValid() ?? true);
  }

  /** After a refusal: names and address stay. */
  resetCCFields(): void {
    for (const name of ['cardNumber', 'expiration', 'ccv'] as const) this.controls[name].reset();
  }

  protected isNumberComplete(): boolean {
    const { value, valid } = this.cardNumber;
    return valid && digitsOf(value).length === this.type().valid_length[0];
  }

  /** Whoever has typed a field to its end is taken to the next. A phone that fills in the card finds them all itself. */
  protected goOn({ target, inputType }: Event & Partial<InputEvent>, isComplete: boolean): void {
    const field = target as HTMLInputElement;
    const isAtEnd = field.selectionStart === field.value.length;
    if (!isComplete || !isAtEnd || !inputType?.startsWith('insert')) return;
    const fields = [...this.page.querySelectorAll<HTMLInputElement>('ion-input input')];
    fields[fields.indexOf(field) + 1]?.focus();
  }

  private fill(payment: PaymentInformation): void {
    const { firstName, lastName, cardNumber, expiration, isWorldpayToken, isBusiness } = payment;
    this.form.patchValue({ firstName, lastName });
    if (this.showCardNumber()) {
      // A token is no number to show, and what else there is belongs to its card.
      if (isWorldpayToken) return;
      this.cardNumber.setValue(typeCardNumber({ text: cardNumber, caret: cardNumber.length }).text);
    }
    this.controls.isBusiness.setValue(isBusiness);
    if (!this.isCardExpired()) this.controls.expiration.setValue(expiration);
  }

  private value(): PaymentFormValue {
    const { cardNumber, cardType, ccv, originalNumber = '' } = this.paymentInformation();
    return {
      paymentSelection: 'cc',
      ...this.form.getRawValue(),
      ...(this.showCardNumber()
        ? { cardType: this.type().code, originalNumber: '' }
        : { cardNumber, cardType, ccv, originalNumber }),
      ...this.address()?.getValue(),
    };
  }
}
