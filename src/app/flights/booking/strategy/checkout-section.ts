/** A part of the checkout: what it shows, what the member enters or chooses in it, and what it adds to the request. */
export interface CheckoutSection {
  export(): object;
}
