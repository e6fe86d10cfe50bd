/**
 * Puts a support chat into the page and offers it to the app as window.supportChat. The app
 * identifies the visitor and opens the panel; a sent message appears at once, and its answer
 * follows when the server replies, which also calls the app's handler. The current visitor object
 * is shared state: its identity tells a late answer whether the same person is still there.
 */
interface Visitor {
  name: string;
  email: string;
}

/**
 * document.currentScript is set only while a classic script first runs, so it is read here and not
 * in a handler. A script at /help/chat.js sends its requests to /help/chat/status and
 * /help/chat/messages.
 */
const desk = (document.currentScript as HTMLScriptElement).src.replace(/\.js$/, '');
let visitor: Visitor = { name: '', email: '' };
let onMessage: () => void = () => undefined;

const panel = document.createElement('dialog');
panel.className = 'support-chat';
panel.setAttribute('aria-label', 'Support chat');
panel.innerHTML = `
  <style>
    .support-chat[open] {
      position: fixed;
      z-index: 100000;
      inset: auto 16px 16px auto;
      display: flex;
      flex-direction: column;
      gap: 12px;
      box-sizing: border-box;
      width: min(360px, 100vw - 32px);
      max-height: min(520px, 100dvh - 32px);
      margin: 0;
      padding: 20px;
      border: 1px solid light-dark(#dbe3e6, #2f4550);
      border-radius: 20px;
      background: light-dark(#fff, #13212a);
      color: light-dark(#10222b, #e9f0f2);
      font: 16px/24px 'Onest Variable', system-ui, sans-serif;
    }
    .support-chat ol { display: grid; gap: 8px; margin: 0; padding: 0; overflow-y: auto; list-style: none }
    .support-chat li { padding: 8px 12px; border-radius: 12px; background: light-dark(#eff3f4, #1d303b) }
    .support-chat li.own { justify-self: end; background: light-dark(#deebef, #1b4352) }
    .support-chat form { display: flex; gap: 8px }
    .support-chat input { flex: 1; min-width: 0; padding: 0 12px; border: 1px solid #7d909a; border-radius: 12px; background: none; color: inherit; font: inherit }
    .support-chat button { min-height: 48px; padding: 0 16px; border: 0; border-radius: 12px; background: light-dark(#0b5268, #7cc7dc); color: light-dark(#fff, #04222c); font: inherit; font-weight: 600 }
    .support-chat .close { align-self: end; background: none; color: inherit }
  </style>
  <button class="close" type="button">Close chat</button>
  <ol aria-live="polite"></ol>
  <form><input name="text" aria-label="Message" autocomplete="off" required /><button>Send</button></form>`;
const list = panel.querySelector('ol')!;
const form = panel.querySelector('form')!;
panel.querySelector<HTMLButtonElement>('.close')!.onclick = () => panel.close();

/**
 * Text goes in as textContent, so markup in a message is shown as typed and not interpreted. The
 * line is appended before it is scrolled to, as it has no place in the list until then.
 */
function add(text: string, isOwn = false): void {
  const line = document.createElement('li');
  line.textContent = text;
  line.className = isOwn ? 'own' : '';
  list.append(line);
  line.scrollIntoView();
}

form.onsubmit = async (event) => {
  event.preventDefault();
  // Read before the reset below, which empties the input.
  const text = String(new FormData(form).get('text'));
  form.reset();
  add(text, true);
  // Keeps the reference, not a copy. Both identify and reset assign another object, so comparing
  // references after the wait shows whether the visitor has changed.
  const asked = visitor;
  const answer = await fetch(`${desk}/messages`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ ...visitor, text }),
  });
  const message = (await answer.json()) as { text: string };
  // Somebody else may write by now.
  if (asked !== visitor) return;
  add(message.text);
  onMessage();
};

/** Plays the help desk's chat as far as the app calls it. */
const supportChat = {
  /** "online" while somebody answers. */
  async status(): Promise<string> {
    const answer = await fetch(`${desk}/status`);
    return ((await answer.json()) as { status: string }).status;
  },
  identify(given: Visitor): void {
    visitor = given;
  },
  open(): void {
    document.body.append(panel);
    // Greets only when the list is empty, so a chat that was closed and opened again keeps its
    // lines without a second greeting.
    if (!list.childElementCount) add(`Hello ${visitor.name}! How can we help?`);
    // Opened with show and not showModal, so the page behind stays usable.
    panel.show();
  },
  onMessage(handler: () => void): void {
    // There is one handler at a time; a later one replaces it.
    onMessage = handler;
  },
  /** Forgets who has written, and what. */
  reset(): void {
    panel.close();
    panel.remove();
    // With the list empty, the next open greets again. The new visitor object below makes answers
    // still under way drop out.
    list.replaceChildren();
    visitor = { name: '', email: '' };
  },
};

Object.assign(window, { supportChat });
