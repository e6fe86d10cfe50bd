/** A promotion as the remote configuration describes it. Its texts are shown as they are. */
export interface RemoteConfigCard {
  /** Which view draws it. */
  template?: string;
  /** What analytics call it. */
  cardName?: string;
  imageSrc?: string;
  /** What a tap opens: an address of the web, or a page of the app. */
  linkUrl?: string;
  /** A page of the app that opens with the card's name. */
  inAppUrl?: string;
  primaryText?: string;
  secondaryText?: string;
  tertiaryText?: string;
  /** Of a text card. */
  backgroundColor?: string;
  /** Of a text card: an Ionicon. */
  icon?: string;
  /** Of a text card. */
  textColor?: string;
  /** "2027-03-28 18:00:00", in UTC. */
  startTime?: string;
  endTime?: string;
  /** The airlines whose members see it; without any, all do. */
  companiesEnabled?: string[];
  companiesDisabled?: string[];
}

/** People write the configuration by hand: a field of another type than expected counts as missing. */
export function readCard(json: unknown): RemoteConfigCard {
  const { companiesEnabled, companiesDisabled, ...fields } = Object(json);
  const texts = Object.entries(fields).filter(([, value]) => typeof value === 'string');
  return {
    ...Object.fromEntries(texts),
    companiesEnabled: readCodes(companiesEnabled),
    companiesDisabled: readCodes(companiesDisabled),
  };
}

/** Those that have something to show. */
export const readCards = (json: unknown): RemoteConfigCard[] =>
  [json]
    .flat()
    .map(readCard)
    .filter(({ imageSrc, primaryText }) => imageSrc || primaryText);

/** A single one may stand without its list. */
const readCodes = (json: unknown) => [json ?? []].flat().map(String);
