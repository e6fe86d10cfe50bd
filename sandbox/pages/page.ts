import { readFileSync } from 'node:fs';
import type { FastifyReply } from 'fastify';
import { html, Html } from './html.ts';

/** The app listens 100 ports below its sandbox, on the same host. */
export function appAddress(sandboxHost: string): string {
  const url = new URL(`http://${sandboxHost}`);
  url.port = String(Number(url.port) - 100);
  return url.origin;
}

const style = new Html(readFileSync(new URL('page.css', import.meta.url), 'utf8'));

export function sendPage(reply: FastifyReply, title: string, content: Html): FastifyReply {
  const page = html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width" />
        <title>${title}</title>
        <style>
          ${style}
        </style>
      </head>
      <body>
        ${content}
      </body>
    </html>`;
  return reply.type('text/html; charset=utf-8').send(page.markup);
}
