import { inject, Injectable, Injector, InputSignal, Type } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { fetchedAhead } from '@app/core/background/fetched-ahead';
import { TappedCodeService } from '@app/core/background/tapped-code.service';
import { modalClearances } from '@app/core/services/close-overlays';
import { endedSessions } from '@app/core/store/persistence/logout-reset';
import { DialogueHeading } from './dialogue';

type ValueOf<Input> = Input extends InputSignal<infer Value> ? Value : never;

/** The inputs of a component, with the types of their values. */
export type InputsOf<Component> = {
  [Name in keyof Component as [ValueOf<Component[Name]>] extends [never] ? never : Name]?: ValueOf<
    Component[Name]
  >;
};

/** What a component closes its dialogue with. */
type ResultOf<Component> = Component extends { dismiss(result?: infer Result): unknown } ? Result : undefined;

interface DialogueOptions<Component> extends Pick<
  ModalOptions,
  'backdropDismiss' | 'breakpoints' | 'cssClass' | 'id' | 'initialBreakpoint'
> {
  /** A translation key, or a name as it stands. It is also what screen readers call the dialogue. */
  heading: string;
  inputs?: InputsOf<Component>;
}

/**
 * Opens every dialogue of the app:
 *
 *     const airline = await this.dialogues.open(
 *       import('./airlines-modal.component').then((m) => m.AirlinesModalComponent),
 *       { heading: _('company'), inputs: { airlines } },
 *     );
 *
 * The component begins with `<orvo-dialogue-header />` and closes itself with a `dismissal`.
 */
@Injectable({ providedIn: 'root' })
export class DialogueService {
  private readonly injector = inject(Injector);
  private readonly translate = inject(TranslateService);
  private readonly tappedCode = inject(TappedCodeService);
  private readonly modals = fetchedAhead(() =>
    // eslint-disable-next-line app/restricted-imports -- this is the one that opens them
    import('@ionic/angular/modal-controller').then((kit) => kit.ModalController),
  );
  /** The components that are open. */
  private readonly shown = new Set<unknown>();
  /** How many still wait for their code. */
  private loading = 0;

  constructor() {
    // "Back" and Escape ask only the last overlay of the page. A toast, which they don't close, goes before the others.
    document.addEventListener('ionToastWillPresent', ({ target }) => {
      const toast = target as HTMLElement;
      toast.parentElement?.prepend(toast);
    });
  }

  /** From then on one opens at once, if its component is there. */
  ready(): Promise<unknown> {
    return this.modals();
  }

  /** Resolves once it has closed: with what its component gave, or without anything when the member just left it. */
  async open<Component>(
    component: Type<Component> | Promise<Type<Component>>,
    { heading, inputs, ...options }: DialogueOptions<Component>,
  ): Promise<ResultOf<Component> | undefined> {
    const opener = document.activeElement as HTMLElement | null;
    const ends = () => endedSessions() + modalClearances();
    const endsBefore = ends();
    const clearancesBefore = modalClearances();
    let isLeft = false;
    this.find()?.addEventListener('ionModalWillDismiss', () => (isLeft = true));
    this.loading++;
    const code = this.tappedCode.awaits(Promise.all([component, this.modals()]));
    const [type, modals] = await code.finally(() => this.loading--);
    // Two quick taps open one dialogue. And whoever closes the one below it, logs out or follows a link, waits for none
    // any more.
    const isUnwanted = () => isLeft || ends() !== endsBefore;
    if (this.shown.has(type) || isUnwanted()) return undefined;

    this.shown.add(type);
    try {
      const name = this.translate.instant(heading);
      const dialogue = await modals.create({
        ...options,
        component: type,
        componentProps: inputs,
        htmlAttributes: { 'aria-label': name },
        injector: Injector.create({
          providers: [{ provide: DialogueHeading, useValue: name }],
          parent: this.injector,
        }),
      });
      // Until it is presented, nothing else closes it.
      if (isUnwanted()) return void dialogue.remove();
      const closed = dialogue.onDidDismiss<ResultOf<Component>>();
      await dialogue.present();
      // Who opens a form wants to type. The kit gives the focus to the dialogue itself, if the member has not yet
      // tapped on anything in it.
      if (document.activeElement === dialogue) firstField(dialogue)?.focus();
      const { data } = await closed;
      // The kit doesn't find the way back to its own checkbox.
      if (document.activeElement === document.body) opener?.focus();
      // Whoever has left the page while it was closing is asked nothing more.
      return modalClearances() === clearancesBefore ? data : undefined;
    } finally {
      this.shown.delete(type);
    }
  }

  /** Whether one lies over the page, or is about to. */
  isOpen(): boolean {
    return this.loading > 0 || this.shown.size > 0 || !!this.find();
  }

  /** Closes the one with this `id`, or the one on top. Tells whether there was any. */
  async dismiss(id?: string): Promise<boolean> {
    return !!(await this.find(id)?.dismiss());
  }

  private find(id?: string): HTMLIonModalElement | undefined {
    const selector = `ion-modal${id ? `#${id}` : ''}:not(.overlay-hidden)`;
    return [...document.querySelectorAll<HTMLIonModalElement>(selector)].at(-1);
  }
}

/**
 * What is not right yet, unless that is picked and not typed, or else the first of all. One further down than the
 * dialogue shows can wait, and so can one after boxes to tick, which a phone's keyboard would cover, or one that only
 * narrows a list: <ion-searchbar class="filter">
 */
function firstField(dialogue: HTMLElement): HTMLElement | undefined {
  const typing = ':is(input, textarea):read-write:not([hidden], .filter *)';
  const fields = [...dialogue.querySelectorAll<HTMLElement>(typing)];
  const isAtHand = (field: HTMLElement) => {
    const content = field.closest('ion-content') ?? dialogue;
    return (
      field === dialogue.querySelector(`ion-checkbox, ${typing}`) &&
      field.getBoundingClientRect().top <= content.getBoundingClientRect().bottom
    );
  };
  const wrong = dialogue.querySelector('.ng-invalid:not(:has(.ng-invalid))');
  return wrong
    ? fields.find((field) => field.closest('.ng-invalid:not(form)') === wrong)
    : fields.slice(0, 1).find(isAtHand);
}
