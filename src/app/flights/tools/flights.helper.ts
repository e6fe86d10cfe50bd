import { INVITED_MEMBERS_AIRLINE_CODE } from '@app/core/settings/constants.service';
import { User } from '@app/core/store/auth/session.model';

const flightTools = ['ticketing', 'listing', 'request', 'research', 'check_loads', 'ticketing_invited'];
/** Active, retired, on leave. */
const flyingEmployees = ['A', 'R', 'L', 'F'];

/** Who may see flights. */
export class FlightsHelper {
  /** Of the tools that the API grants the member. */
  static flightToolsEnabled(tools?: readonly string[] | null): boolean {
    return !!tools?.some((tool) => flightTools.includes(tool));
  }

  static canViewFlights(user?: User | null): boolean {
    if (!user) return false;
    const { tools, account } = user;
    const isEntitled =
      flyingEmployees.includes(account?.employmentType ?? '') ||
      account?.airlineCode === INVITED_MEMBERS_AIRLINE_CODE;
    return !!tools?.includes('listing') || (this.flightToolsEnabled(tools) && isEntitled);
  }
}
