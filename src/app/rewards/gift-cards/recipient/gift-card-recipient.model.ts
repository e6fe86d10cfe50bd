/** Who receives a gift card, as the member has typed it. */
export interface GiftCardRecipient {
  fullName: string;
  email: string;
}
