export interface Country {
  name: string;
  /** Two letters. */
  code: string;
  /** Three letters. */
  code3: string;
  /** The dialling code. */
  phone: number;
}
