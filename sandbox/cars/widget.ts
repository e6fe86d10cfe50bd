/** What the script is sent with: a car in few words, and what the API needs to book it. */
declare const offer: { car: string; lines: string[]; total: string; booking: Record<string, string> };

/**
 * The page has to bring this element along; without it the script does nothing.
 */
const root = document.getElementById('mli-root');
if (root) {
  // The skeleton comes first and without words. The texts of the offer are filled in below as
  // `textContent`, so that none of them is read as markup, and each `find` relies on an element
  // made here.
  root.innerHTML = `
    <style>
      #mli-root section {
        box-sizing: border-box;
        max-width: 480px;
        margin: 16px auto;
        padding: 20px;
        border: 1px solid light-dark(#dbe3e6, #2f4550);
        border-radius: 20px;
        background: light-dark(#fff, #13212a);
        color: light-dark(#10222b, #e9f0f2);
        font: 16px/24px 'Onest Variable', system-ui, sans-serif;
      }
      #mli-root h2 { margin: 0 0 8px; font-size: 20px; line-height: 28px; font-weight: 600 }
      #mli-root p { margin: 0 0 4px }
      #mli-root button {
        width: 100%;
        min-height: 48px;
        margin-top: 16px;
        border: 0;
        border-radius: 12px;
        background: light-dark(#0b5268, #7cc7dc);
        color: light-dark(#fff, #04222c);
        font: inherit;
        font-weight: 600;
      }
    </style>
    <section lang="en">
      <h2></h2>
      <div></div>
      <p role="status"></p>
      <button type="button"></button>
    </section>`;
  root.classList.remove('mli-loading');
  const find = (name: string) => root.querySelector<HTMLElement>(name)!;
  const button = find('button');
  find('h2').textContent = offer.car;
  find('div').append(
    ...offer.lines.map((line) => Object.assign(document.createElement('p'), { textContent: line })),
  );
  button.textContent = `Book for ${offer.total}`;
  // The button goes first, so one offer can be booked only once per load. No request is sent from
  // here: the event on `window` carries the search and the id of the offer to whoever listens.
  // `partner` comes from the `data-ptid` attribute of the root and is undefined without it.
  button.onclick = () => {
    button.remove();
    find('[role=status]').textContent = 'Booked. You pay at the counter.';
    const data = { ...offer.booking, partner: root.dataset['ptid'] };
    const detail = { type: 'MEILI_EVENT_BOOKING_SUCCESS', data };
    window.dispatchEvent(new CustomEvent('MEILI_CONNECT_LISTENER', { detail }));
  };
}
