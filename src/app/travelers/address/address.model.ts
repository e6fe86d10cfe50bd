/** A billing or home address. */
export interface Address {
  street: string;
  city: string;
  /** The code of one of the country's states; empty where it has none. */
  state: string;
  /** Two letters. */
  country: string;
  zipCode: string;
  aptUnit?: string;
}
