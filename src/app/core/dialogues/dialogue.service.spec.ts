/*
 * Runs DialogueService with real Ionic modals in the document and checks results, focus, ways of
 * closing, and what happens when something intervenes while a dialogue loads, opens or closes.
 * Three small components serve as content. A test opens one, waits with `ready` until the focus is
 * inside, acts, and then awaits the promise of `open`, which settles once the dialogue has ended.
 * That last wait matters, since all tests share one document and a modal left behind would be
 * counted by the next.
 */
import { Component, input, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { closeOverlays } from '@app/core/services/close-overlays';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { logoutMetaReducer } from '@app/core/store/persistence/logout-reset';
import { dismissal } from './dialogue';
import { DialogueHeaderComponent } from './dialogue-header.component';
import { DialogueService } from './dialogue.service';

/**
 * Has a hidden input before the real one, so that a search for the first input alone would pick
 * the wrong field.
 */
@Component({
  imports: [DialogueHeaderComponent],
  template: `
    <orvo-dialogue-header />
    <input hidden value="for password managers" />
    <input #field [value]="name()" />
    <button class="save" (click)="dismiss(field.value)">Save</button>
  `,
})
class NameComponent {
  readonly name = input('');
  /**
   * Save passes the field's text as the result. The function gives the result for the other ways
   * of closing, such as "Close" or Escape.
   */
  readonly dismiss = dismissal(() => 'left as it was');
}

@Component({ imports: [DialogueHeaderComponent], template: `<orvo-dialogue-header />` })
class RulesComponent {}

/**
 * The checkbox comes before the input: focusing the input would carry the member past it, so the
 * dialogue itself is to get the focus.
 */
@Component({
  imports: [DialogueHeaderComponent, IonCheckbox],
  template: `
    <orvo-dialogue-header />
    <ion-checkbox>Flights</ion-checkbox>
    <input />
  `,
})
class ChoicesComponent {}

describe('DialogueService', () => {
  let dialogues: DialogueService;
  // Holds the focus before each dialogue opens, and must have it again after the end.
  const opener = document.createElement('button');

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false, useSetInputAPI: true }),
        provideStore({}, { metaReducers: [logoutMetaReducer] }),
        provideTranslateService({ lang: 'ru' }),
      ],
    });
    TestBed.inject(TranslateService).setTranslation('ru', { first_name: 'Имя' });
    dialogues = TestBed.inject(DialogueService);
    document.body.append(opener);
    opener.focus();
  });

  afterEach(() => opener.remove());

  // Queried anew at each call, because the list that it returns does not follow later changes.
  const shown = () => document.querySelectorAll('ion-modal');
  const box = () => shown()[0]?.shadowRoot?.querySelector('[role=dialog]');
  /** The focus comes when all else is done; the first time the kit is loaded for it. */
  const ready = (number = 1) =>
    vi.waitFor(() => expect(shown()[number - 1]?.contains(document.activeElement)).toBe(true), 60_000);

  it('takes inputs and gives back a result, under a name in the language of the member', async () => {
    const name = dialogues.open(NameComponent, { heading: 'first_name', inputs: { name: 'Ana' } });
    await ready();
    expect(box()?.getAttribute('aria-label')).toBe('Имя');
    expect(shown()[0].querySelector('h1')?.textContent).toBe('Имя');
    shown()[0].querySelector<HTMLElement>('.save')?.click();
    expect(await name).toBe('Ana');
  });

  it.each<[string, Type<unknown>, () => Element | null | undefined]>([
    ['the first field', NameComponent, () => shown()[0].querySelector('input:not([hidden])')],
    ['the dialogue when there is nothing to type', RulesComponent, () => shown()[0]],
    ['the dialogue when there is something to tick first', ChoicesComponent, () => shown()[0]],
  ])('gives the focus to %s, and back at the end', async (_case, component, focused) => {
    const end = dialogues.open(component, { heading: 'any' });
    await ready();
    expect(document.activeElement).toBe(focused());
    await dialogues.dismiss();
    await end;
    expect(document.activeElement).toBe(opener);
  });

  it('leaves the focus to what the member has tapped on while it opens', async () => {
    const save = () => shown()[0].querySelector<HTMLElement>('.save');
    // Takes the focus as soon as the modal is presented, as a quick tap would.
    document.addEventListener('ionModalDidPresent', () => save()?.focus(), { once: true });
    const end = dialogues.open(NameComponent, { heading: 'any' });
    await ready();
    // `ready` is already content with the focus on Save. One more turn lets a late move of the
    // focus show itself.
    await new Promise((resolve) => setTimeout(resolve));
    expect(document.activeElement).toBe(save());
    await dialogues.dismiss();
    await end;
  });

  const ways: Record<string, () => void> = {
    Escape: () => document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' })),
    'the back button of the phone': () => {
      // Plays the part of Ionic's platform code: handlers register with a priority while the event
      // is dispatched, and the one with the highest priority is called.
      type Handler = (next: () => void) => void;
      const handlers: [number, Handler][] = [];
      const register = (priority: number, handler: Handler) => void handlers.push([priority, handler]);
      document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
      handlers.sort(([one], [other]) => other - one)[0]?.[1](() => undefined);
    },
    'a tap beside it': () => {
      shown()[0].shadowRoot?.querySelector('ion-backdrop')?.dispatchEvent(new MouseEvent('click'));
    },
  };

  it.each(Object.keys(ways))('closes by %s as by "Close", unless that is switched off', async (way) => {
    // The same dialogue is closed twice, first by the way under test and then by "Close", and both
    // must give the same result.
    for (const leave of [ways[way], () => shown()[0].querySelector<HTMLElement>('ion-button')?.click()]) {
      const end = dialogues.open(NameComponent, { heading: 'any' });
      await ready();
      leave();
      expect(await end).toBe('left as it was');
    }

    const end = dialogues.open(NameComponent, { heading: 'any', backdropDismiss: false });
    await ready();
    ways[way]();
    // Nothing signals that a dialogue stays open, so this leaves time for a wrong closing to
    // happen.
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(dialogues.isOpen()).toBe(true);
    await dialogues.dismiss();
    await end;
  });

  it('opens one for two quick taps', async () => {
    // Both calls come before either component is there. The first opens and gets the result of its
    // closing; the second opens nothing and ends with undefined.
    const taps = [1, 2].map(() => dialogues.open(Promise.resolve(NameComponent), { heading: 'any' }));
    await ready();
    expect(shown()).toHaveLength(1);
    await dialogues.dismiss();
    expect(await Promise.all(taps)).toEqual(['left as it was', undefined]);
  });

  it.each([
    ['the session ends', () => TestBed.inject(Store).dispatch(AuthApiActions.logout())],
    ['a link closes all', () => closeOverlays()],
  ])('opens none when %s before it is loaded', async (_case, leave) => {
    // Even a resolved promise delivers its component only in a later turn, so `leave` runs before
    // there is anything to show.
    const end = dialogues.open(Promise.resolve(NameComponent), { heading: 'any' });
    leave();
    await end;
    expect(shown()).toHaveLength(0);
  });

  it('opens none when a link closes all before it is presented', async () => {
    // Catches the moment when the modal is in the document but not yet presented. It disconnects
    // first, so that everything is closed only once.
    const created = new MutationObserver(() => {
      if (!shown().length) return;
      created.disconnect();
      closeOverlays();
    });
    created.observe(document.body, { childList: true, subtree: true });
    await dialogues.open(NameComponent, { heading: 'any' });
    expect(shown()).toHaveLength(0);
  });

  it('has no result for a page that is left while it closes', async () => {
    const name = dialogues.open(NameComponent, { heading: 'any', inputs: { name: 'Ana' } });
    await ready();
    // Save begins to close with "Ana", and in the same turn everything else is closed. The result
    // must be dropped, or the page that was left would still act on it.
    shown()[0].querySelector<HTMLElement>('.save')?.click();
    closeOverlays();
    expect(await name).toBeUndefined();
  });

  it('opens none over one that has closed before it is loaded', async () => {
    const below = dialogues.open(RulesComponent, { heading: 'any' });
    await ready();
    // The component arrives only after the dialogue below has closed, though `open` was called
    // while that one still stood.
    const type = dialogues.dismiss().then(() => NameComponent);
    expect(await dialogues.open(type, { heading: 'any' })).toBeUndefined();
    await below;
    expect(shown()).toHaveLength(0);
  });

  it('closes the one with an id, or the one on top', async () => {
    const ends: Promise<unknown>[] = [dialogues.open(RulesComponent, { heading: 'any', id: 'rules' })];
    await ready();
    ends.push(dialogues.open(NameComponent, { heading: 'any' }));
    await ready(2);

    // "rules" lies beneath the other, so the id must reach past the top one. The input that
    // remains proves which was closed, and a dismissal with none left gives false.
    expect(await dialogues.dismiss('rules')).toBe(true);
    expect(shown()[0].querySelector('input')).not.toBeNull();
    expect(await dialogues.dismiss()).toBe(true);
    expect(await dialogues.dismiss()).toBe(false);
    await Promise.all(ends);
  });
});
