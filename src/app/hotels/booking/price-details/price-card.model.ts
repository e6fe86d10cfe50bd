/** A part of a price, as `price-details` draws it. Each text is a translation key, or stands as it is. */
export interface PriceCard {
  title?: string;
  /** Above the title. */
  subtitle?: string;
  sections: PriceSection[];
}

export interface PriceSection {
  /** "Room 1", and what there is to say about it. */
  title?: string;
  remark?: string;
  items?: PriceItem[];
  /** Footnotes where there are lines, else what the card has to say. */
  paragraphs?: (string | undefined)[];
}

/** "Taxes and fees $74.00" */
export interface PriceItem {
  title: string;
  /** Without one the line is not drawn. */
  value?: string;
  role?: 'promo-discount' | 'total' | 'free-cancellation' | 'non-refundable';
  /** What the value is made of, and what that is called. */
  details?: PriceItem[];
  details_title?: string;
}
