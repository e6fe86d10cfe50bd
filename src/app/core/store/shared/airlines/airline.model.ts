export interface Airline {
  /** The organization id that registration sends. */
  id: number;
  /** "ua" in this list, "UA" in the session record: look for it with `findAirline`. */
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

export function findAirline(airlines: readonly Airline[], code = ''): Airline | undefined {
  return airlines.find((airline) => airline.code.toLowerCase() === code.toLowerCase());
}
