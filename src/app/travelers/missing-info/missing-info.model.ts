/** What the member is asked for. With neither phone nor address usable, nobody could verify the answer. */
export type MissingInfoMode = 'customerSupportMsg' | 'phone' | 'email';

/** What the dialogue shows. */
export interface MissingInfoConfig {
  title: string;
  /** May hold markup. */
  text: string;
  note?: string;
  formField?: 'homePhone' | 'personalEmail';
  /** There is no way past it but out of the session. */
  signsOut: boolean;
}
