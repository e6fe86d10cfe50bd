import { Injectable } from '@angular/core';
import { INVITED_MEMBERS_AIRLINE_CODE } from '@app/core/settings/constants.service';
import { User } from '@app/core/store/auth/session.model';

const flightTools = ['ticketing', 'listing', 'request', 'research', 'check_loads', 'ticketing_invited'];
/** Active, retired, on leave. */
const flyingEmployees = ['A', 'R', 'L', 'F'];

/** The flights that were booked with one tool. */
interface ReservationGroup {
  type: string;
  reservations: unknown[];
  extra_info?: object;
}

/** Who may see flights, and how some things of them read. */
@Injectable({ providedIn: 'root' })
export class FlightsHelper {
  static readonly statusOpen = 'Open';
  static readonly statusCancelled = 'Cancelled';
  static readonly statusCheckin = 'Checkin';
  static readonly statusModify = 'Modify';
  static readonly statusFlown = 'Flown';
  static readonly statusRefund = 'Refund';
  static readonly statusExchange = 'Exchange';

  private static readonly badges = new Map([
    [FlightsHelper.statusOpen, 'success'],
    [FlightsHelper.statusFlown, 'light'],
    [FlightsHelper.statusCheckin, 'light'],
    [FlightsHelper.statusRefund, 'danger'],
    [FlightsHelper.statusCancelled, 'danger'],
    [FlightsHelper.statusExchange, 'warning'],
    [FlightsHelper.statusModify, 'warning'],
  ]);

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

  /** "2h 15m" */
  parseMinutes(minutes: number): string {
    return `${Math.floor(minutes / 60)}h ${minutes % 60}m`;
  }

  /** The same of a time as the API gives it: minutes, or a text such as "2:05" or "2:05.00". */
  travelTime(time: number | string): string {
    const [, hours, minutes] = String(time).match(/^(\d+):(\d+)/) ?? [];
    return hours ? `${hours}h ${minutes}m` : this.parseMinutes(Number(time));
  }

  /** The colour of a ticket's status. */
  getBadgeClass(status: string): string | undefined {
    return FlightsHelper.badges.get(status);
  }

  /** Adds to a list what a further page of it holds of one type. */
  getNewFlightsState<Group extends ReservationGroup, List extends { reservations: Group[] }>(
    list: List,
    type: string | undefined,
    page: readonly Group[] | undefined,
  ): List {
    const added = type && page?.find((group) => group.type === type);
    if (!added) return { ...list };
    const isHeld = list.reservations.some((group) => group.type === type);
    const join = (held: Group): Group => ({
      ...held,
      reservations: [...held.reservations, ...added.reservations],
      extra_info: { ...held.extra_info, ...added.extra_info },
    });
    return {
      ...list,
      reservations: isHeld
        ? list.reservations.map((group) => (group.type === type ? join(group) : group))
        : [...list.reservations, added],
    };
  }
}
