/*
 * Runs the tour from the service to the rendered modal. A mocked DialogueService catches the
 * slides that the service would open, and start renders TutorialModalComponent with them. From
 * there the tests tap buttons or press keys and read the focused heading, which tells the slide
 * that has been reached. The store links both sides, and the phone's answer is given by hand, so
 * that the time in between can be checked too.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { PositionService } from '@app/core/phone/position.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { selectDevice, selectTutorialActionPending } from '@app/core/store/shared/shared.selectors';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { FirstLoginTutorial } from './first-login-tutorial.service';
import { TutorialModalComponent } from './tutorial-modal.component';

describe('the tour', () => {
  const open = vi.fn();
  const dismiss = vi.fn();
  const presentToast = vi.fn();
  // Filled when the position is asked for, so it can be used only after the tap that allows the
  // geolocation.
  let answer: { allow: () => void; refuse: () => void };

  /** Opens it, and gives what finds a button of the slide with this title. */
  async function start() {
    // The mocks are shared by all tests here; without the reset their counts would run on from one
    // to the next.
    [open, dismiss, presentToast].forEach((mock) => mock.mockReset());
    const current = () =>
      new Promise((allow, refuse) => {
        // An empty object is enough, as the service doesn't look at the position.
        answer = { allow: () => allow({}), refuse: () => refuse(new Error('Refused')) };
      });
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideTestDialogue(dismiss),
        { provide: DialogueService, useValue: { open } },
        { provide: AlertHelper, useValue: { presentToast } },
        { provide: PositionService, useValue: { current } },
      ],
    });
    await TestBed.inject(FirstLoginTutorial).open();
    const fixture = TestBed.createComponent(TutorialModalComponent);
    // The second argument of the mocked open holds the inputs.
    fixture.componentRef.setInput('slides', open.mock.lastCall?.[1].inputs.slides);
    await fixture.whenStable();
    // An element outside the document can't take the focus, and shown would find no heading.
    document.body.append(fixture.nativeElement);
    const slides = [...fixture.nativeElement.querySelectorAll('li')] as HTMLElement[];
    // Compares the ends of the texts, which are untranslated keys here: "flex" finds
    // "tutorials.first_time_login.flex". Where nothing matches, no click happens, and the
    // expectation after it has to notice.
    const tap = async (title: string, button: string) => {
      const slide = slides.find((item) => item.querySelector('h1')?.textContent?.endsWith(title));
      const buttons = [...(slide?.querySelectorAll<HTMLElement>('ion-button') ?? [])];
      buttons.find(({ textContent }) => textContent?.trim().endsWith(button))?.click();
      await fixture.whenStable();
    };
    return { slides, tap, shown: () => document.activeElement?.textContent };
  }

  // The tour leaves a mark in the storage, which would keep it from opening in the next test.
  afterEach(() => localStorage.clear());

  it('comes once an installation', async () => {
    await start();
    await TestBed.inject(FirstLoginTutorial).open();
    expect(open).toHaveBeenCalledOnce();
    expect(localStorage.getItem('first_time_tutorial')).toBe('true');
  });

  // The number counts the toasts: a refusal brings one, and otherwise both ways are the same.
  it.each([
    ['allow', 0],
    ['refuse', 1],
  ] as const)('goes on when the phone may tell where it is, or not: %s', async (end, toasts) => {
    const { tap, shown } = await start();
    const isPending = TestBed.inject(Store).selectSignal(selectTutorialActionPending);
    // Four taps lead from the first slide to the fifth.
    for (const slide of ['app_exclusives', 'flex', 'watchlist', 'light_or_dark_question']) {
      await tap(slide, 'next');
    }
    expect(shown()).toBe('tutorials.first_time_login.geolocation');
    await tap('geolocation', 'allow_geolocation');
    // The phone hasn't answered yet, so the action is pending and the slide stays.
    expect(isPending()).toBe(true);
    expect(shown()).toBe('tutorials.first_time_login.geolocation');

    answer[end]();
    // The loading overlay closes before the focus moves, so the next heading doesn't have it at
    // once.
    await vi.waitFor(() => expect(shown()).toBe('notifications'));
    expect(isPending()).toBe(false);
    expect(presentToast).toHaveBeenCalledTimes(toasts);
    expect(dismiss).not.toHaveBeenCalled();

    // No slide follows this one, so its button closes the tour.
    await tap('notifications', 'turn_on_notifications');
    expect(dismiss).toHaveBeenCalledOnce();
  });

  it('follows the arrow keys', async () => {
    const { shown, slides } = await start();
    // Starts on the second slide. Right leads to the third, right again to the fourth, and left
    // back to the third.
    slides[1].querySelector('h1')?.focus();
    const titles = ['ArrowRight', 'ArrowRight', 'ArrowLeft'].map((key) => {
      document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
      return shown();
    });
    const chooser = 'tutorials.first_time_login.light_or_dark_question';
    expect(titles).toEqual(['watchlist.watchlist', chooser, 'watchlist.watchlist']);
  });

  it('turns the app dark and light again, also for the next start', async () => {
    const { tap } = await start();
    const device = TestBed.inject(Store).selectSignal(selectDevice);
    for (const mode of ['dark', 'light']) {
      // For a moment after the first change taps don't count.
      await vi.waitFor(async () => {
        // Tapping again on a retry can't undo the change: once the app is dark, no button says
        // activate_dark_mode any more.
        await tap('light_or_dark_question', `activate_${mode}_mode`);
        expect(device().dark_mode).toBe(mode === 'dark');
      });
      expect(localStorage.getItem('darkThemeUserPreference')).toBe(String(mode === 'dark'));
    }
  });
});
