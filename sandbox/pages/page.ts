/*
 * Builds the HTML pages of the sandbox: `sendOwnPage` puts navigation and heading around some
 * content, and `sendPage` wraps that into a whole document. Style, icon and font are read once,
 * while the module loads, so a missing file fails at the import and a changed one shows after a
 * restart.
 */
import { readFileSync } from 'node:fs';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { pathOf } from '../server/request-log.ts';
import { html, Html } from './html.ts';

/** The app listens 100 ports below its sandbox, on the same host. */
export function appAddress(sandboxHost: string): string {
  const url = new URL(`http://${sandboxHost}`);
  url.port = String(Number(url.port) - 100);
  return url.origin;
}

const read = (path: string) => readFileSync(new URL(path, import.meta.url));
/**
 * Wrapped as `Html` to go in unescaped, since browsers do not decode entities inside a style
 * element.
 */
const style = new Html(read('page.css').toString());
const icon = `data:image/svg+xml;base64,${read('../../src/assets/images/logo-window.svg').toString('base64')}`;
const font = read(import.meta.resolve('@fontsource-variable/onest/files/onest-latin-wght-normal.woff2'));

/**
 * Browsers may keep the font for 86400 seconds, a day.
 */
export function pageFont(site: FastifyInstance): void {
  site.get('/onest.woff2', (_request, reply) =>
    reply.type('font/woff2').header('cache-control', 'max-age=86400').send(font),
  );
}

export function sendPage(reply: FastifyReply, title: string, content: Html): FastifyReply {
  const page = html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width" />
        <title>${title}</title>
        <link rel="icon" href="${icon}" />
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

/** Things to try, with a few words about each. */
export const listOf = (things: readonly (readonly unknown[])[]) =>
  html`<ul>
    ${things.map(([name, about]) => html`<li><strong>${name}</strong><small>${about}</small></li>`)}
  </ul>`;

/**
 * The keys are compared with the path of the request, so they must be written just as `pathOf`
 * gives it.
 */
const ownPages = { '/': 'Members', '/outbox': 'Outbox' };

/** A page of the sandbox itself, with the way to the others and to the app. */
export function sendOwnPage(
  request: FastifyRequest,
  reply: FastifyReply,
  title: string,
  content: Html,
): FastifyReply {
  // On other pages the comparison yields false, which `html` prints as nothing, so the link of the
  // page being shown alone is marked as current.
  const links = Object.entries(ownPages).map(
    ([path, name]) =>
      html`<a href="${path}" ${pathOf(request) === path && html`aria-current="page"`}>${name}</a>`,
  );
  return sendPage(
    reply,
    title,
    html`<nav>
        ${links}
        <a class="button main" href="${appAddress(request.host)}">Open the app</a>
      </nav>
      <h1>${title}</h1>
      ${content}`,
  );
}
