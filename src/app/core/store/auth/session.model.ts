/** The API's session answer, kept as it came. Fields that the app does not know are kept too. */
export interface User {
  access_token?: string;
  remember_me_token?: string;
  member: Member;
  account: Account;
  email?: string;
  /** By which the cruise partner knows the member. */
  pin?: string;
  /** The flight tools granted to the member. */
  tools?: string[];
  first_time_login?: boolean;
  first_time_login_session?: boolean;
  call_center_admin?: boolean;
  /** A company-business authorization session; exempt from the account checks. */
  cobus_authorization?: boolean;
  generic_user?: boolean;
  is_admin?: boolean;
  is_partner?: boolean;
  is_new_device?: boolean;
  total_spent?: number;
  invitedTravelerInfo?: InvitedTravelerInfo;
}

export interface Member {
  id?: number;
  /** The member's id in the hotel system. */
  orvo_user_id?: number;
  member_id?: number;
  first_name?: string;
  last_name?: string;
  email?: string;
  employee_number?: string;
  airline_code?: string;
  organization_id?: number;
  lang?: string;
  currency?: string;
  confirmed?: boolean;
  /** Day (YYYY-MM-DD) until whose start two-step verification is skipped. */
  mfa_skipped?: string | null;
  mfaEmail?: number;
  password_updated_at?: string | Date;
  profile_image_url?: string | null;
  /** Set by the app when a single-sign-on session still needs the first-time login. */
  redirect?: string;
  affiliation?: string;
  cruise_discount_airline?: boolean;
  country?: string;
  countryOfResidence?: string;
  /** Contains "FRAUD" where that is suspected. */
  fraudStatus?: string;
  restricted?: boolean;
}

export interface Account {
  id?: number;
  idMembers?: number;
  firstName?: string;
  middleName?: string;
  lastName?: string;
  personalEmail?: string;
  /** Calling code, area and number joined by "|". */
  homePhone?: string;
  airlineCode?: string;
  employeeNumber?: string;
  organizationId?: number;
  /** 1 when two-step verification is on, 0 when not. */
  mfaEmail?: number;
  /** Restricted for fraud. */
  restricted?: boolean;
  /** 1 when the member may not invite anyone. */
  iafDisabled?: number;
  signupDate?: string;
  birthDate?: string;
  gender?: string;
  address?: string;
  aptUnit?: string;
  city?: string;
  state?: string;
  zip?: string;
  country?: string;
  countryOfResidence?: string;
  deleted?: unknown;
  knownTravelerNumber?: string;
  fqtvNumber?: string;
  employmentType?: string;
  employmentStatus?: string;
  travelStatus?: string;
  hireDate?: string;
  seniorityDate?: string;
  worksInAirline?: string;
  departmentName?: string;
  jobTitleDesc?: string;
  boardingPriority?: string;
  costCenterCode?: string;
  image?: string;
  passportFirstName?: string;
  passportMiddleName?: string;
  passportLastName?: string;
  passportNumber?: string;
  passportNumberDomestic?: string;
  passportNationality?: string;
  passportCountryBirth?: string;
  passportIssuanceCountry?: string;
  passportIssuanceDate?: string;
  passportExpirationDate?: string;
}

export interface InvitedTravelerInfo {
  airlinesAvailable: InvitedTravelerAirline[];
  invitedTravelerSelected: { id?: number; eligibleTravelerId?: number; airlineCode?: string };
}

export interface InvitedTravelerAirline {
  invitedTravelerId: number;
  eligibleId: number;
  airline_code: string;
}

/** What this device gets notifications for. Nothing is said of a new one. */
export interface NotificationSettings {
  general_notification_enabled?: boolean;
  flm_request_notification_enabled?: boolean;
  flm_answer_notification_enabled?: boolean;
}
