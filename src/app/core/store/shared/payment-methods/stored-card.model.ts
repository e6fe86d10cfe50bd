import { RequestState } from '@app/core/store/request-reducer';

/** A member's payment method as the API keeps it. */
export interface StoredCard {
  /** Names the card in requests, and stands for its number in a payment. */
  token: string;
  /** Type of card: "amex", "visa", "mc", "disc" or "diners". */
  payment_method_id: string;
  /** The last four digits. */
  card_number: string;
  /** YYYY-MM or YYYY-MM-DD. */
  expiration_date: string;
  first_name: string;
  last_name: string;
  address: string;
  city: string;
  state: string;
  /** Two letters. */
  country: string;
  zip: string;
  /** "1" for the member's default card. */
  preferred: string;
  /** "1" for a corporate card, whose owner may be another member. */
  is_business?: string;
  /** The owner's `orvo_user_id`. */
  idMembers: string | number;
  alias: string;
  created_at: string;
  updated_at: string;
  deleted_at: string;
  disabled?: boolean;
  isExpired?: boolean;
  expired?: boolean;
  ccv?: string;
}

/** Adds a card. */
export interface StoredCardParams {
  address: string;
  state: string;
  ccv: string;
  cc_number: string;
  cc_type: string;
  city: string;
  country: string;
  expiration_month: string;
  expiration_year: string;
  first_name: string;
  is_business: boolean;
  last_name: string;
  zip: string;
}

export interface StoredCardToken {
  token: string;
}

export interface PaymentMethodsState extends RequestState {
  /** The cards changed on the API; whoever shows them loads them again, which ends `pending` too. */
  dirty: boolean;
  loaded: boolean;
  paymentMethods: StoredCard[];
}
