/*
 * Stands in for the sites and services that the app calls or leads to. The remote configuration is
 * merged afresh for each request, while the two scripts are fixed texts. The captcha script draws
 * a checkbox and hands the app an answer made of a known prefix and the time. Any other address
 * under /outside gets a page that names the place and, for the help pages, links back into the
 * app.
 */
import type { Routes } from '../feature.ts';
import { html } from '../pages/html.ts';
import { appAddress, sendPage } from '../pages/page.ts';
import { open, plain } from '../server/authorization.ts';
import { CAPTCHA_ANSWER } from './captcha.ts';

/** Links of the help pages that lead back into the app. */
const helpLinks: Record<string, [path: string, label: string][]> = {
  'help-airline-login': [
    ['/password/new', 'I forgot my password'],
    ['/create-account', 'I have no account yet'],
    ['/login/invite?invited=true', 'I was invited by a member'],
  ],
  'help-friends-login': [
    ['/password/new/friend?airline=false', 'I forgot my password'],
    ['/login/invite?invited=true', 'Back to the login'],
  ],
};

/** Ticks a box in place of a puzzle, through the few calls that the app makes. */
const captchaScript = `
window.grecaptcha = {
  render(element, { callback, 'expired-callback': expired }) {
    const label = document.createElement('label');
    label.style = 'display: inline-flex; align-items: center; gap: 12px; min-height: 48px; cursor: pointer';
    const box = document.createElement('input');
    box.type = 'checkbox';
    box.dataset.captcha = '';
    box.style = 'width: 24px; height: 24px; margin: 0';
    box.onchange = () => (box.checked ? callback('${CAPTCHA_ANSWER}' + Date.now()) : expired?.());
    label.append(box, 'I am not a robot');
    element.replaceChildren(label);
    return 0;
  },
  reset() {
    document.querySelectorAll('[data-captcha]').forEach((box) => (box.checked = false));
  },
};
const loaded = new URL(document.currentScript.src).searchParams.get('onload');
if (loaded) window[loaded]?.();
`;

/** Plays the sites and services around the app. */
export const outside: Routes = (api) => {
  // Later sources win: a feature can override a key of the core configuration, and a feature
  // further down the list one of an earlier feature. Features without remote configuration give
  // undefined, which Object.assign skips.
  api.get('/outside/remote-config', plain(), (request) => {
    const { core, features } = request.world;
    const ofFeatures = features.map((feature) => feature.remoteConfiguration?.(request));
    return Object.assign({}, core.configuration.remote, ...ofFeatures);
  });

  // Once it has run, the script calls the window function that onload in its own address names.
  api.get('/outside/captcha.js', open, (_request, reply) =>
    reply.type('text/javascript').send(captchaScript),
  );

  // The fraud screening only listens.
  api.get('/outside/riskified.js', open, (_request, reply) => reply.type('text/javascript').send(''));

  // Fastify prefers a fixed path to a wildcard, so this takes just what no other route claims.
  // "help-airline-login" becomes the title "help airline login", and "a-b/c" becomes "a b › c".
  api.get('/outside/*', open, (request, reply) => {
    const name = (request.params as { '*': string })['*'];
    const title = name.replaceAll('-', ' ').split('/').filter(Boolean).join(' › ');
    const links = helpLinks[name] ?? [];
    return sendPage(
      reply,
      title,
      html`<h1>${title}</h1>
        <p>This page belongs to another site. The sandbox shows where the app has led you.</p>
        <ul>
          ${links.map(([path, label]) => html`<li><a href="${appAddress(request.host)}${path}">${label}</a></li>`)}
        </ul>`,
    );
  });
};
