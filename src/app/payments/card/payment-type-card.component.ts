import { Component, computed, effect, inject, input, output, signal, untracked } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { alertCircleOutline, cardOutline, chevronForwardOutline } from 'ionicons/icons';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CreditCardHelper } from './credit-card.helper';

/** A way to pay, as the chooser offers it. */
export interface PaymentMethodOption {
  /** 1 is a card, 2 is over time. */
  id: number;
  name: string;
  subline: string;
  icon: string;
  /** Otherwise `icon` is the path of a picture. */
  isNamedIcon: boolean;
}

/** A card with what can be done with it. Above it the member may choose between paying by card and over time. */
@Component({
  selector: 'payment-type-card',
  imports: [IonRadio, IonRadioGroup, IonSkeletonText, PAGE_PARTS, TranslatePipe],
  templateUrl: './payment-type-card.component.html',
  styleUrl: './payment-type-card.component.scss',
})
export class PaymentTypeCardComponent {
  private readonly translate = inject(TranslateService);

  readonly selectedCard = input<StoredCard>();
  readonly isPending = input(true);
  /** Otherwise a prompt takes the place of the card. */
  readonly isValid = input(false);
  readonly showDeleteButton = input(false);
  readonly showDefaultButton = input(false);
  readonly showEditButton = input(false);
  /** Draws the card as one of a checkout's steps, with an icon before it, instead of in a frame of its own. */
  readonly showPencil = input(true);
  readonly showCorporateLast4 = input(false);
  readonly enableAffirm = input(false);
  readonly displaySelector = input(false);
  readonly showUseAnotherCard = input(false);
  /** Off where the card is only shown. */
  readonly isTappable = input(true);

  readonly anotherCardClicked = output();
  readonly cardClicked = output();
  readonly deleteClicked = output();
  readonly editClicked = output();
  readonly setDefaultClicked = output();
  /** Also tells the card, with which the choice begins, now and whenever the offer changes. */
  readonly selectedPaymentMethod = output<PaymentMethodOption>();

  private readonly byCard: PaymentMethodOption = {
    id: 1,
    name: this.translate.instant(_('payment.credit_card.name')),
    subline: '',
    icon: 'card-outline',
    isNamedIcon: true,
  };
  private readonly overTime: PaymentMethodOption = {
    id: 2,
    name: this.translate.instant(_('payment.affirm.name')),
    subline: '',
    icon: 'assets/images/shared/affirm-icon.svg',
    isNamedIcon: false,
  };
  protected readonly paymentMethods = computed(() =>
    this.enableAffirm() ? [this.byCard, this.overTime] : [this.byCard],
  );
  protected readonly chosen = signal(this.byCard);
  protected readonly isByCard = computed(() => this.chosen() === this.byCard);

  protected readonly cardLogo = computed(
    () => `assets/images/shared/${this.selectedCard()?.payment_method_id}.png`,
  );
  protected readonly cardNumber = computed(() => {
    const { card_number = '', is_business } = this.selectedCard() ?? {};
    const last4 = card_number.slice(-4);
    if (is_business === '1') return `Corporate Card ${this.showCorporateLast4() ? last4 : ''}`;
    return `•••• •••• •••• ${last4}`;
  });
  /** MM/YY */
  protected readonly expiration = computed(() => {
    const [year, month] = this.selectedCard()?.expiration_date?.split('-') ?? [];
    return month ? `${month}/${year.slice(-2)}` : '';
  });
  protected readonly isExpired = computed(() => {
    const card = this.selectedCard();
    return !!card && CreditCardHelper.isExpired(card);
  });

  protected readonly canUseAnother = computed(() => this.showUseAnotherCard() && this.isExpired());
  protected readonly canSetDefault = computed(() => this.showDefaultButton() && !this.isExpired());
  protected readonly hasActions = computed(
    () => this.canUseAnother() || this.canSetDefault() || this.showEditButton() || this.showDeleteButton(),
  );

  constructor() {
    addIcons({ alertCircleOutline, cardOutline, chevronForwardOutline });
    effect(() => {
      this.paymentMethods();
      untracked(() => this.choose(this.byCard));
    });
  }

  protected choose(method: PaymentMethodOption): void {
    this.chosen.set(method);
    this.selectedPaymentMethod.emit(method);
  }
}
