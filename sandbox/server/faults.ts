import { Readable } from 'node:stream';
import { setTimeout } from 'node:timers/promises';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { pathOf } from './request-log.ts';

export interface Fault {
  /** Milliseconds before the answer, `Infinity` for one that never comes. Alone, the usual answer follows. */
  delay?: number;
  /** What has to happen before the answer, however long it takes. */
  after?: Promise<unknown>;
  status?: number;
  /** A text is sent as it is, as a page: "" is an empty answer. Anything else is sent as JSON, `null` too. */
  body?: unknown;
  /** The connection breaks, as without a network. */
  unreachable?: boolean;
  /** The request is carried out, but the connection breaks before the answer. */
  lost?: boolean;
  /** The request is carried out, but a gateway has given up on it by then. */
  gateway?: boolean;
  /** A stream breaks after its first part. */
  broken?: boolean;
  /** How many answers: 1 when left out, `Infinity` for all from now on. */
  times?: number;
}

/** Answers that arrive with success, but hold nothing of what was asked for. */
export const oddBodies = {
  empty: '',
  '{}': {},
  '[]': [],
  null: null,
  'the login page of a Wi-Fi':
    '<!doctype html><title>Hotel Wi-Fi</title><form><button>Accept and connect</button></form>',
};

const planned = { error_code: 'Planned', error_description: 'The sandbox was told to refuse this.' };

/** Slow, failing, odd and missing answers on request. */
export class Faults {
  private readonly planned: { pattern: RegExp; fault: Fault; left: number }[] = [];
  private readonly met = new WeakMap<FastifyRequest, Fault>();

  /** `path` may begin with a method ("PUT /profile.json"); "*" stands for any text. The last one planned wins. */
  plan(path: string, fault: Fault): void {
    const pattern = path
      .split('*')
      .map((part) => part.replace(/[.+?^${}()|[\]\\]/g, '\\$&'))
      .join('.*');
    const method = path.startsWith('/') || path.startsWith('*') ? '[A-Z]+ ' : '';
    this.planned.unshift({ pattern: new RegExp(`^${method}${pattern}$`), fault, left: fault.times ?? 1 });
  }

  clear(): void {
    this.planned.length = 0;
  }

  private take(request: string): Fault | undefined {
    const match = this.planned.find(({ pattern, left }) => left > 0 && pattern.test(request));
    if (match) match.left--;
    return match?.fault;
  }

  install(server: FastifyInstance): void {
    server.addHook('onRequest', async (request, reply) => {
      const fault = this.take(`${request.method} ${pathOf(request)}`);
      if (!fault) return;
      this.met.set(request, fault);
      const { delay, after, status, body = status && planned, unreachable } = fault;
      if (delay === Infinity) return void reply.hijack();
      if (delay) await setTimeout(delay, undefined, { ref: false });
      await after;
      if (unreachable) {
        reply.hijack();
        breakConnection(request);
      } else if (body !== undefined) {
        const isPage = typeof body === 'string';
        reply.code(status ?? 200).type(isPage ? 'text/html' : 'application/json');
        await reply.send(isPage ? body : JSON.stringify(body));
      }
    });
    server.addHook('onSend', async (request, reply, payload) => {
      const { lost, gateway, broken } = this.met.get(request) ?? {};
      if (lost) breakConnection(request);
      if (gateway) return giveUp(reply);
      return broken && payload instanceof Readable ? payload.take(1) : payload;
    });
  }
}

/** A browser repeats a request whose connection closes silently, but not one with such an answer. */
export const breakConnection = ({ raw }: FastifyRequest) => raw.socket.end('no answer\r\n\r\n');

/** Gives the answer of a gateway that has waited for too long. */
export function giveUp(reply: FastifyReply): string {
  reply.code(504).type('text/html');
  return '<h1>504 Gateway Time-out</h1>';
}
