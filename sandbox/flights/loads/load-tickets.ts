import type { Member } from '../../account/member.ts';
import type { Cabin } from '../aircraft.ts';
import type { Flight } from '../flight.ts';

/** As the API numbers them. */
export const status = { open: 1, waiting: 2, closed: 3, failed: -1 };

/** A cabin whose free seats somebody wants to know, for one tool. */
export interface AskedLoad {
  member: Member;
  tool: string;
  flight: Flight;
  cabin: Cabin;
}

/** Some airlines take their time to tell free seats: whoever asks gets a ticket, and asks again with it. */
export class LoadTickets {
  private readonly issued = new Map<string, AskedLoad & { polls: number }>();

  issue(load: AskedLoad): string {
    const id = `T${this.issued.size + 1}`;
    this.issued.set(id, { ...load, polls: 0 });
    return id;
  }

  /** Asks once more. Without a load it has not come yet; nobody has a ticket of others. */
  poll(
    id: string,
    { member, tool }: Pick<AskedLoad, 'member' | 'tool'>,
  ): { status: number; load?: AskedLoad } {
    const ticket = this.issued.get(id);
    if (ticket?.member !== member || ticket.tool !== tool) return { status: status.failed };
    ticket.polls++;
    const { polls = 0, isWaiting } = ticket.flight.odd?.ticket ?? {};
    if (ticket.polls >= polls) return { status: status.closed, load: ticket };
    return { status: isWaiting ? status.waiting : status.open };
  }
}
