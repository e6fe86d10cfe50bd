/*
 * Shows the messages of the outbox in two ways, as lines on the console and as a page that keeps
 * itself up to date. Both send links through `openingAddress`, whose routes `outboxPage` registers
 * along with its own.
 */
import type { FastifyInstance } from 'fastify';
import type { Message } from '../core/outbox.ts';
import { html } from './html.ts';
import { openedLinks, openingAddress } from './opened-links.ts';
import { sendOwnPage } from './page.ts';

const kinds = { mail: 'Mail', sms: 'SMS', push: 'Push' };

/**
 * The first line names kind and receiver, the others are indented below it; parts that a message
 * lacks are filtered out, so they leave no blank lines.
 */
export function printMessage({ kind, to, subject, text, code, link }: Message, sandboxUrl: string): void {
  const lines = [`${kinds[kind]} to ${to}${subject ? `: ${subject}` : ''}`, text, code && `Code: ${code}`];
  // A console has no page to resolve a relative address against, so the sandbox's own address goes
  // in front.
  if (link) lines.push(sandboxUrl + openingAddress(link));
  console.log(`\n${lines.filter(Boolean).join('\n  ')}`);
}

export function outboxPage(site: FastifyInstance): void {
  openedLinks(site);

  site.get('/outbox', (request, reply) => {
    const show = ({ kind, to, subject, text, code, link, sent }: Message) =>
      html`<li>
        <small>${kinds[kind]} to ${to} · ${sent.toLocaleTimeString('en-GB')}</small>
        ${subject && html`<h3>${subject}</h3>`}
        <p>${text}</p>
        ${code && html`<p><b class="copied code">${code}</b></p>`}
        ${link && html`<p><a class="button main" href="${openingAddress(link)}">Open in the app</a></p>`}
      </li>`;
    // `toReversed` copies, so the outbox keeps its order. The script fetches the page every 1.5
    // seconds and swaps `main` only when its content differs, which leaves a selection or focus
    // alone while nothing arrives. A failed fetch is skipped and the next round tries again.
    return sendOwnPage(
      request,
      reply,
      'Outbox',
      html`<p>What members got by mail, SMS and push, the last one first</p>
        <main>
          <ul>
            ${request.world.core.outbox.messages.toReversed().map(show)}
          </ul>
        </main>
        <script>
          setInterval(async () => {
            const answer = await fetch(location.href).catch(() => undefined);
            if (!answer?.ok) return;
            const fresh = new DOMParser()
              .parseFromString(await answer.text(), 'text/html')
              .querySelector('main');
            const shown = document.querySelector('main');
            if (fresh.innerHTML !== shown.innerHTML) shown.replaceWith(fresh);
          }, 1500);
        </script>`,
    );
  });
}
