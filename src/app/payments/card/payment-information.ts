/*
 * Gathers a card, its holder and the billing address, and writes them out under the field names of
 * each request. Data enters through the constructor or one of three apply methods, for the form, a
 * stored card and the flight section; the methods that build requests only read it. `cardNumber`
 * holds either a number or a token, and `isWorldpayToken` tells which, so the two must change
 * together. The expiry is held both as month and year and as one MM/YY text, since requests want
 * either or both.
 */
import { StoredCard, StoredCardParams } from '@app/core/store/shared/payment-methods/stored-card.model';
import { Address } from '@app/travelers/address/address.model';

/** What the payment form hands over: the card, and the billing address where it asks for one. */
export interface PaymentFormValue extends Partial<Address> {
  paymentSelection: 'cc';
  firstName: string;
  lastName: string;
  /** With blanks between the groups, or a stored card's token. */
  cardNumber: string;
  /** MM/YY */
  expiration: string;
  ccv: string;
  cardType: string;
  /** The member wants the card among the stored ones, where it is not yet. */
  saveCard: boolean;
  isBusiness: boolean;
  /**
   * The last digits of the stored card behind the token, or empty for a card typed anew.
   */
  originalNumber: string;
}

/** The data of the flight checkout's payment section. */
export interface FlightPayment {
  cardNumber: string;
  cardType: string;
  ccv: string;
  firstName: string;
  lastName: string;
  /** YYYY-MM */
  expDate?: string;
  address1: string;
  city: string;
  country: string;
  state: string;
  zipCode: string;
}

/**
 * What is left out becomes an empty text or false, except `billingAddressRequired`, which becomes
 * true.
 */
export interface InitialValues extends Partial<Omit<Address, 'street' | 'aptUnit'>> {
  /** The street line. */
  address?: string;
  billingAddressRequired?: boolean;
  cardNumber?: string;
  cardType?: string;
  ccv?: string;
  expirationMonth?: string;
  expirationYear?: string;
  firstName?: string;
  lastName?: string;
  isWorldpayToken?: boolean;
  isPayPalToken?: boolean;
  isCash?: boolean;
  isBusiness?: boolean;
  authorizationId?: string;
}

/**
 * These types follow from what the methods return, so a field added to or renamed in a method
 * changes the request's type as well.
 */
export type PaymentJson = ReturnType<PaymentInformation['toJson']>;
export type FlexPaymentJson = ReturnType<PaymentInformation['toJsonFlex']>;
export type FlightPaymentJson = ReturnType<PaymentInformation['toJsonFlight']>;
export type GiftCardBillingJson = ReturnType<PaymentInformation['toJsonVirtualGiftCard']>;

/**
 * How a booking or purchase is paid. Each checkout keeps one, fills it from wherever the card comes, and sends it in
 * the form that its request wants.
 */
export class PaymentInformation {
  address: Address;
  billingAddressRequired: boolean;
  /** As typed, or the token of a stored card. */
  cardNumber: string;
  /** The last four digits of a stored card. */
  originalNumber?: string;
  cardType: string;
  ccv: string;
  expirationMonth: string;
  /** "2029" of a typed card, "29" of any other. */
  expirationYear: string;
  /** MM/YY */
  expiration = '';
  firstName: string;
  lastName: string;
  /** `cardNumber` holds a token. */
  isWorldpayToken: boolean;
  isPayPalToken: boolean;
  isCash: boolean;
  /** Paid over time. */
  isAffirmToken = false;
  /**
   * Set apart from `isAffirmToken`: neither changes the other.
   */
  affirmToken?: string;
  /** Of a PayPal order. */
  authorizationId: string;
  isBusiness: boolean;

  constructor(initial: InitialValues = {}) {
    this.address = {
      street: initial.address ?? '',
      city: initial.city ?? '',
      country: initial.country ?? '',
      state: initial.state ?? '',
      zipCode: initial.zipCode ?? '',
    };
    // `??` and not `||`, so that an explicit false is kept.
    this.billingAddressRequired = initial.billingAddressRequired ?? true;
    this.cardNumber = initial.cardNumber ?? '';
    this.cardType = initial.cardType ?? '';
    this.ccv = initial.ccv ?? '';
    this.expirationMonth = initial.expirationMonth ?? '';
    this.expirationYear = initial.expirationYear ?? '';
    this.firstName = initial.firstName ?? '';
    this.lastName = initial.lastName ?? '';
    this.isWorldpayToken = initial.isWorldpayToken ?? false;
    this.isPayPalToken = initial.isPayPalToken ?? false;
    this.isCash = initial.isCash ?? false;
    this.isBusiness = initial.isBusiness ?? false;
    this.authorizationId = initial.authorizationId ?? '';
  }

  /**
   * The copy is shallow: both payments hold the same address object until an apply method gives
   * one of them a new one. Replace an address as a whole; a change inside it would show in both.
   */
  copy(): PaymentInformation {
    return Object.assign(new PaymentInformation(), this);
  }

  /**
   * Cash and PayPal need no card. Otherwise none of the six fields may be empty. The security code
   * is not among them, because a stored card may come without one. Only emptiness is tested, not
   * the number's form or whether the card has expired.
   */
  isValid(): boolean {
    const { cardNumber, cardType, expirationMonth, expirationYear, firstName, lastName } = this;
    const card = [cardNumber, cardType, expirationMonth, expirationYear, firstName, lastName];
    return this.isCash || this.isPayPalToken || !card.includes('');
  }

  getExpirationMonth(): string {
    return this.expirationMonth;
  }

  getExpirationYear(): string {
    return this.expirationYear;
  }

  /** MM/YY as 20YY-MM. Any other text stays. */
  formatExpirationDate(text: string): string {
    // '07/29' becomes '2029-07'. Text without a slash, the empty one included, and text with more
    // than one slash comes back as it was.
    const [month, year, ...rest] = text.split('/');
    return year === undefined || rest.length ? text : `20${year}-${month}`;
  }

  /**
   * `isToken` must be true when the form's cardNumber is a stored card's token, since nothing in
   * the value itself says so.
   */
  applyFormValues(value: PaymentFormValue, isToken = false): void {
    this.cardNumber = value.cardNumber;
    this.originalNumber = value.originalNumber;
    this.cardType = value.cardType;
    this.ccv = value.ccv;
    if (value.expiration) {
      const [month, year] = value.expiration.split('/');
      this.expirationMonth = month;
      // '07/29' gives the year '2029', with four digits, where `expire` keeps two. Requests pass
      // on whichever is held.
      this.expirationYear = `20${year}`;
    }
    this.expiration = value.expiration;
    this.firstName = value.firstName;
    this.lastName = value.lastName;
    this.payByCard(isToken, value.isBusiness);
    // A form that asks for no address leaves these out. They then become empty, so that the
    // address of an earlier card does not stay with this one.
    const { street = '', city = '', state = '', country = '', zipCode = '' } = value;
    this.address = { street, city, state, country, zipCode };
  }

  /**
   * Pays with the token in place of the number; the digits that can be shown go to
   * `originalNumber`.
   */
  applyCardValues(card: StoredCard): void {
    this.cardNumber = card.token;
    this.originalNumber = card.card_number;
    this.ccv = card.ccv ?? '';
    this.cardType = card.payment_method_id;
    this.expire(card.expiration_date);
    this.firstName = card.first_name;
    this.lastName = card.last_name;
    // The flag of a stored card is text: '1' means business, and any other value counts as
    // private.
    this.payByCard(true, card.is_business === '1');
    const { address: street, state, city, country, zip: zipCode } = card;
    this.address = { street, state, city, country, zipCode };
  }

  /**
   * The section holds a typed number and no business flag, so both flags are passed as false.
   */
  applyFlightValues(section: FlightPayment): void {
    this.cardNumber = section.cardNumber;
    // Cleared because `toCard` and the gift card form prefer it to `cardNumber`, and would
    // otherwise show the digits of a stored card chosen before.
    this.originalNumber = undefined;
    this.cardType = section.cardType;
    this.ccv = section.ccv;
    this.firstName = section.firstName;
    this.lastName = section.lastName;
    if (section.expDate) this.expire(section.expDate);
    this.payByCard(false, false);
    const { address1: street, city, country, state, zipCode } = section;
    this.address = { street, city, country, state, zipCode };
  }

  /** The owner of the card alone. */
  withoutCard(): PaymentInformation {
    // Works on a copy, so the payment it is called on keeps its card.
    const owner = this.copy();
    owner.resetCard();
    // `resetCard` leaves this flag alone, and without a number there is no token for it to
    // describe.
    owner.isWorldpayToken = false;
    return owner;
  }

  /** The names and the address stay. */
  resetCard(): void {
    this.cardNumber = '';
    this.expiration = '';
    this.expirationMonth = '';
    this.expirationYear = '';
    this.cardType = '';
    this.ccv = '';
  }

  /**
   * Called without a result, it forgets the token of an earlier attempt.
   */
  setAffirmInformation(result?: { checkout_token: string }): void {
    this.affirmToken = result?.checkout_token;
  }

  /** The card as if it were stored: rows show it, and tell whether it has expired. */
  toCard(): StoredCard {
    // `originalNumber` is used when it has text; undefined and empty both fall back to the last
    // four characters of cardNumber, so '4111 1111 1111 1111' shows '1111'. The expiry comes from
    // the MM/YY text and not from the separate month and year.
    return {
      address: this.address.street,
      alias: '',
      card_number: this.originalNumber || this.cardNumber.slice(-4),
      city: this.address.city,
      state: this.address.state,
      country: this.address.country,
      created_at: '',
      deleted_at: '',
      expiration_date: this.formatExpirationDate(this.expiration),
      first_name: this.firstName,
      idMembers: '',
      last_name: this.lastName,
      payment_method_id: this.cardType,
      preferred: '',
      token: this.cardNumber,
      updated_at: '',
      zip: this.address.zipCode,
      disabled: false,
      isExpired: false,
      is_business: '',
    };
  }

  /** For a hotel booking. */
  toJson() {
    // While the payment is made over time, a card chosen before keeps its token flag here, but the
    // request says false. `affirm_token` stays undefined until it is set, and so drops out when
    // the object is turned into JSON.
    return {
      address: this.address.street,
      first_name: this.firstName,
      last_name: this.lastName,
      cc_number: withoutBlanks(this.cardNumber),
      affirm_token: this.affirmToken,
      cc_type: this.cardType,
      security_code: this.ccv,
      city: this.address.city,
      state: this.address.state,
      country: this.address.country,
      zip: this.address.zipCode,
      expiration_month: this.expirationMonth,
      expiration_year: this.expirationYear,
      expiration: this.expiration,
      is_worldpay_token: this.isWorldpayToken && !this.isAffirmToken,
      is_paypal_token: this.isPayPalToken,
      is_affirm_token: this.isAffirmToken,
      cash: this.isCash,
      authorization_id: this.authorizationId,
      is_business: this.isBusiness,
    };
  }

  /** For buying tokens of the marketplace. */
  toJsonFlex() {
    // The number and code are named `card_number` and `ccv` here, against `cc_number` and
    // `security_code` for a hotel, and there are no fields for paying over time.
    return {
      address: this.address.street,
      first_name: this.firstName,
      last_name: this.lastName,
      card_number: withoutBlanks(this.cardNumber),
      card_type: this.cardType,
      ccv: this.ccv,
      city: this.address.city,
      state: this.address.state,
      country: this.address.country,
      zip: this.address.zipCode,
      expiration_month: this.expirationMonth,
      expiration_year: this.expirationYear,
      expiration: this.expiration,
      is_worldpay_token: this.isWorldpayToken,
      is_paypal_token: this.isPayPalToken,
      cash: this.isCash,
      authorization_id: this.authorizationId,
      is_business: this.isBusiness,
    };
  }

  /** For renting a car. */
  toJsonCar() {
    // Mixes naming styles, as in `ccType` beside `cc_number`; the keys are part of the request.
    // The year has four digits from the form and two from a stored card.
    return {
      ccType: this.cardType,
      cc_number: withoutBlanks(this.cardNumber),
      first_name: this.firstName,
      last_name: this.lastName,
      month: this.expirationMonth,
      security_code: this.ccv,
      year: this.expirationYear,
    };
  }

  /** For adding a stored card; changing one also wants its token. */
  toJsonStoredCard(): StoredCardParams {
    return {
      address: this.address.street,
      state: this.address.state,
      ccv: this.ccv,
      cc_number: withoutBlanks(this.cardNumber),
      cc_type: this.cardType,
      city: this.address.city,
      country: this.address.country,
      expiration_month: this.expirationMonth,
      expiration_year: this.expirationYear,
      first_name: this.firstName,
      is_business: this.isBusiness,
      last_name: this.lastName,
      zip: this.address.zipCode,
    };
  }

  /** For the payment section of the flight checkout. */
  toJsonFlight() {
    // The number keeps its blanks here, unlike in the other requests. `expDate` is rebuilt from
    // the MM/YY text, so its year has four digits even where `year` has two.
    return {
      address1: this.address.street,
      cardNumber: this.cardNumber,
      ccType: this.cardType,
      ccv: this.ccv,
      city: this.address.city,
      country: this.address.country,
      expDate: this.formatExpirationDate(this.expiration),
      firstName: this.firstName,
      lastName: this.lastName,
      month: this.expirationMonth,
      state: this.address.state,
      valid: true,
      year: this.expirationYear,
      zipCode: this.address.zipCode,
    };
  }

  /** For buying a gift card. */
  toJsonVirtualGiftCard() {
    // What is in `cardNumber` goes out as `token`, whether it is a token or a typed number, and
    // `cc_number` has just the digits of a stored card, or undefined for a typed one. The year is
    // cut to two digits, so '2029' and '29' both give '29'.
    return {
      address: this.address.street,
      first_name: this.firstName,
      last_name: this.lastName,
      cc_number: this.originalNumber ? withoutBlanks(this.originalNumber) : undefined,
      token: withoutBlanks(this.cardNumber),
      cc_type: this.cardType,
      email: '',
      security_code: this.ccv,
      city: this.address.city,
      state: this.address.state,
      country: this.address.country,
      zip_code: this.address.zipCode,
      expiration_month: this.expirationMonth,
      expiration_year: this.expirationYear.slice(-2),
      is_worldpay_token: this.isWorldpayToken,
      is_paypal_token: this.isPayPalToken,
    };
  }

  /** `date` is YYYY-MM, with or without a day. */
  private expire(date: string | undefined): void {
    // '2029-07-31' gives month '07', year '29' and the text '07/29'; the day is ignored. An
    // undefined or empty date empties all three, which makes `isValid` refuse the card.
    const [year, month] = date?.split('-') ?? [];
    this.expirationMonth = month ?? '';
    this.expirationYear = year?.slice(-2) ?? '';
    // Without a month the text stays empty, so no half date such as '/29' arises.
    this.expiration = month ? `${month}/${this.expirationYear}` : '';
  }

  /**
   * The apply methods end their choice of a card here: PayPal or cash chosen before must not stay
   * on, since `isValid` would then pass without looking at the card.
   */
  private payByCard(isToken: boolean, isBusiness: boolean): void {
    this.isWorldpayToken = isToken;
    this.isPayPalToken = false;
    this.isCash = false;
    this.isBusiness = isBusiness;
  }
}

function withoutBlanks(text: string): string {
  // `replaceAll` throws for a pattern without the g flag, so it has to stay.
  return text.replaceAll(/\s/g, '');
}
