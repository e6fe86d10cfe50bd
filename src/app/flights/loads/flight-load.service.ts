import { HttpClient } from '@angular/common/http';
import { EventEmitter, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  asapScheduler,
  interval,
  Observable,
  observeOn,
  of,
  Subscription,
  takeUntil,
  throwError,
} from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { sessionEnds } from '@app/core/store/persistence/logout-reset';
import { FlightLoad } from '@app/flights/card/flight.model';
import { EventService } from './event.service';
import { LoadTicket, LoadTicketStatus, TicketAnswers } from './load-ticket.model';
import { noLoad } from './newest-load';

/** So often, in milliseconds, it asks about open tickets. */
const time = 3500;
const maxAttempts = 5;

/** The load, or how the request for it has failed. */
export type LoadAnswer = Observable<FlightLoad>;

/**
 * Asks how many seats of a cabin are free. Some airlines take their time to tell: for their loads the API hands out
 * tickets, and one clock asks about all that are open, with one request for each tool.
 */
@Injectable({ providedIn: 'root' })
export class FlightLoadService {
  private readonly http = inject(HttpClient);
  private readonly eventService = inject(EventService);
  private readonly sessionEnd$ = sessionEnds();

  /** Those of each tool, by their ids. */
  private readonly tickets = new Map<string, Map<string, LoadTicket>>();
  /** Of the newest request: for whom the member asks. */
  private params = {};
  private clock?: Subscription;

  constructor() {
    this.sessionEnd$.pipe(takeUntilDestroyed()).subscribe(() => {
      this.stopClock();
      this.tickets.clear();
      this.params = {};
    });
  }

  /** Emits what comes for that load from now on, whoever has asked. */
  get(toolKey: string, loadKey: string, params: object): EventEmitter<LoadAnswer> {
    this.params = params;
    const send = (answer: LoadAnswer) => this.send(toolKey, loadKey, answer);
    this.http
      .get<FlightLoad[] | { ticket: string }>(apiUrl`/flights/${toolKey}/flight_loads/${loadKey}.json`, {
        params: { ...params },
      })
      // Without a network it fails at once, before anybody listens.
      .pipe(needs(true), observeOn(asapScheduler), takeUntil(this.sessionEnd$))
      .subscribe({
        next: (answer) => {
          if ('ticket' in answer) this.addTicket(toolKey, loadKey, answer.ticket);
          else if (answer[0]?.id === loadKey) send(of(answer[0]));
          else send(throwError(() => new Error('The answer lacks the load')));
        },
        error: (failure) => send(throwError(() => failure)),
      });
    return this.emitter(toolKey, loadKey);
  }

  /** Asks what has become of some tickets. */
  post(toolKey: string, body: object): Observable<TicketAnswers> {
    return this.http
      .post<TicketAnswers>(apiUrl`/flights/${toolKey}/flight_loads/flight_load_by_tickets.json`, {
        ...body,
        act: 'checkFlightLoad',
      })
      .pipe(needs({ tickets: {} }));
  }

  private emitter(toolKey: string, loadKey: string): EventEmitter<LoadAnswer> {
    return this.eventService.get(`flight-load-${toolKey}${loadKey}`);
  }

  private send(toolKey: string, loadKey: string, answer: LoadAnswer): void {
    this.emitter(toolKey, loadKey).emit(answer);
  }

  private addTicket(toolKey: string, loadKey: string, id: string): void {
    const tickets = this.tickets.get(toolKey) ?? new Map<string, LoadTicket>();
    tickets.set(id, { loadKey, status: LoadTicketStatus.open, attempts: 0 });
    this.tickets.set(toolKey, tickets);
    this.startClock();
  }

  /** One without an answer is a load that is not available. */
  private closeTicket(
    toolKey: string,
    ticket: LoadTicket,
    status: LoadTicketStatus,
    load?: FlightLoad,
  ): void {
    ticket.status = status;
    const { loadKey } = ticket;
    const answer = load?.id === loadKey ? load : noLoad(loadKey);
    this.send(toolKey, loadKey, of(answer));
  }

  private getAllOpenTickets(toolKey: string): [id: string, ticket: LoadTicket][] {
    const tickets = [...(this.tickets.get(toolKey) ?? [])];
    return tickets.filter(([, { status }]) => status === LoadTicketStatus.open);
  }

  private startClock(): void {
    this.clock ??= interval(time).subscribe(() => this.callBack());
  }

  private stopClock(): void {
    this.clock?.unsubscribe();
    this.clock = undefined;
  }

  private callBack(): void {
    const polls = [...this.tickets.keys()].map((toolKey) => this.poll(toolKey));
    if (!polls.includes(true)) this.stopClock();
  }

  /** Tells whether there was anything to ask. What the poll before has not answered is asked again. */
  private poll(toolKey: string): boolean {
    for (const [, ticket] of this.getAllOpenTickets(toolKey)) {
      if (ticket.attempts > maxAttempts) this.closeTicket(toolKey, ticket, LoadTicketStatus.error);
      else ticket.attempts++;
    }
    const ids = this.getAllOpenTickets(toolKey).map(([id]) => id);
    if (!ids.length) return false;

    const tickets = JSON.stringify(Object.fromEntries(ids.map((id) => [id, id])));
    this.post(toolKey, { ...this.params, tickets })
      .pipe(takeUntil(this.sessionEnd$))
      // After a failure the next tick asks again.
      .subscribe({ next: (answer) => this.evaluateResponse(toolKey, answer), error: () => undefined });
    return true;
  }

  private evaluateResponse(toolKey: string, { tickets }: TicketAnswers): void {
    for (const [id, { status, response }] of Object.entries(tickets)) {
      const ticket = this.tickets.get(toolKey)?.get(id);
      const hasEnded = status === LoadTicketStatus.close || status === LoadTicketStatus.error;
      if (ticket && hasEnded) this.closeTicket(toolKey, ticket, status, response?.[0]);
    }
  }
}
