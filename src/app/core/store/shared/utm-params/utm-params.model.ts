/** Where the member came from, as the links into the app tell it. */
export interface UTMParams {
  utmCampaign: string;
  utmMedium: string;
  utmSource: string;
  utmAffiliate: string;
  /** The moment at which the others lapse. */
  expirationTime: string;
}
