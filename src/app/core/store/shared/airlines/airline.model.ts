export interface Airline {
  /** The organization id that registration sends. */
  id: number;
  /** Compare without case: the list sends "ua", the session record "UA". */
  code: string;
  name: string;
  /** The name followed by the code in brackets. */
  display_name: string;
  partner: boolean;
  sign_in_available: boolean;
  sign_up_available: boolean;
  employee_number_required: boolean;
  email_domains: string[];
  blocked_domains: string[];
  currency?: string;
}
