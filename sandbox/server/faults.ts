import { setTimeout } from 'node:timers/promises';
import type { FastifyInstance } from 'fastify';

export interface Fault {
  /** Milliseconds before the answer. Alone, the usual answer follows. */
  delay?: number;
  status?: number;
  body?: unknown;
  /** The connection breaks, as without a network. */
  unreachable?: boolean;
  /** How many answers: 1 when left out. */
  times?: number;
}

const planned = { error_code: 'Planned', error_description: 'The sandbox was told to refuse this.' };

/** Slow, failing and missing answers on request. */
export class Faults {
  private readonly planned: { pattern: RegExp; fault: Fault; left: number }[] = [];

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
      const fault = this.take(`${request.method} ${request.url.split('?')[0]}`);
      if (fault?.delay) await setTimeout(fault.delay, undefined, { ref: false });
      if (fault?.unreachable) {
        reply.hijack();
        // A browser repeats a request whose connection closes silently, but not one with such an answer.
        request.raw.socket.end('no answer\r\n\r\n');
      } else if (fault?.status || fault?.body !== undefined) {
        await reply.code(fault.status ?? 200).send(fault.body ?? planned);
      }
    });
  }
}
