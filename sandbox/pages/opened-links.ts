import type { ServerResponse } from 'node:http';
import type { FastifyInstance } from 'fastify';
import { fields, filled } from '../server/fields.ts';
import { html } from './html.ts';
import { appAddress, sendOwnPage } from './page.ts';

/** The address that opens a link of the web site as a phone would: in the app, which it starts if need be. */
export const openingAddress = (link: string) => `/outbox/open?link=${encodeURIComponent(link)}`;

export function openedLinks(site: FastifyInstance): void {
  /** The windows in which the app runs and listens, the last one opened last. */
  const windows: ServerResponse[] = [];
  /** Waits for the app to start. */
  let waiting: string | undefined;

  const hand = (link: string, app: ServerResponse) => app.write(`data: ${link}\n\n`);

  site.get('/outbox/opened-links', (request, reply) => {
    reply.hijack();
    const app = reply.raw.writeHead(200, {
      'access-control-allow-origin': '*',
      'content-type': 'text/event-stream',
    });
    app.flushHeaders();
    windows.push(app);
    request.raw.on('close', () => windows.splice(windows.indexOf(app), 1));
    if (waiting) hand(waiting, app);
    waiting = undefined;
  });

  site.get('/outbox/open', (request, reply) => {
    const app = appAddress(request.host);
    const { pathname, search } = new URL(fields(request.query, { link: filled }).link, app);
    const running = windows.at(-1);
    if (!running) {
      waiting = pathname + search;
      return reply.redirect(app);
    }
    hand(pathname + search, running);
    return sendOwnPage(
      request,
      reply,
      'Opened',
      html`<p>ORVO Travel runs in another window and shows it there.</p>`,
    );
  });
}
