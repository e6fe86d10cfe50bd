import { FlightLoad } from '@app/flights/card/flight.model';

/** As the API numbers them. */
export enum LoadTicketStatus {
  open = 1,
  waiting = 2,
  close = 3,
  error = -1,
}

/** Handed out for a load that the API has yet to ask for. */
export interface LoadTicket {
  loadKey: string;
  status: LoadTicketStatus;
  /** So often the API has been asked what has become of it. */
  attempts: number;
}

/** What has become of tickets, by their ids. */
export interface TicketAnswers {
  tickets: Record<string, { status: LoadTicketStatus; response?: FlightLoad[] }>;
}
