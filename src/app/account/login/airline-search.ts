import { Airline } from '@app/core/store/shared/airlines/airline.model';

/** An airline as picked: one of the list, or one that the member typed because the list lacks it. */
export type PickedAirline = Airline | TypedAirline;

export interface TypedAirline {
  added: true;
  code: string;
  display_name: string;
}

/** Airlines for a search text by name or code. Undefined: too short a text to change what is shown. */
export function searchAirlines(
  text: string,
  airlines: readonly Airline[],
  isOffered: (airline: Airline) => boolean,
): PickedAirline[] | undefined {
  if (text.length < 2) return undefined;
  if (text.startsWith('+')) {
    const code = text.slice(1);
    return [{ added: true, code, display_name: code.toUpperCase() }];
  }

  const wanted = text.toLowerCase();
  const offered = airlines.filter(isOffered);
  const hasCode = ({ code }: Airline) => code.toLowerCase() === wanted;
  const byName = offered.filter(
    (airline) => !hasCode(airline) && airline.display_name.toLowerCase().includes(wanted),
  );
  return [...offered.filter(hasCode).slice(0, 1), ...byName.slice(0, 10)];
}
