import { environment } from '@app/core/settings/environment';
import { Airline } from '@app/core/store/shared/airlines/airline.model';

/** Whoever has it in the domain of an address works for us, not for an airline. */
const [ownDomainWord] = environment.ownEmailDomain.split('.');

/** The airline whose staff have an address of this domain. Where several have, or a partner's, it is none. */
export function airlineOfEmail(email: string, airlines: readonly Airline[]): Airline | undefined {
  const domain = email.split('@')[1]?.toLowerCase() ?? '';
  if (domain.includes(ownDomainWord)) return undefined;
  const found = airlines.filter(({ partner, email_domains }) => !partner && email_domains?.includes(domain));
  return found.length === 1 ? found[0] : undefined;
}
