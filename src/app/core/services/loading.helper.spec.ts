/*
 * Checks that the helper's overlays never overlap and that its open state follows what is really
 * on the screen. A fake controller stands in for Ionic's: creating, showing and closing take a
 * timer tick each, so calls can overtake one another as in the app. After each change it adds the
 * messages on show to `screen`, and the tests compare that history.
 */
import { TestBed } from '@angular/core/testing';
import { LoadingController } from '@ionic/angular/loading-controller';
import type { LoadingOptions } from '@ionic/angular';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { LoadingHelper } from './loading.helper';

describe('LoadingHelper', () => {
  /** Every message that is on the screen, after each change. */
  let screen: string[][];
  let helper: LoadingHelper;

  beforeEach(() => {
    let shown: string[] = [];
    const later = () => new Promise((resolve) => setTimeout(resolve));
    // The caller works out `next` before the wait. Two overlays that overlap would thus show up as
    // one entry with both messages.
    const change = async (next: string[]) => {
      await later();
      screen.push((shown = next));
    };
    screen = [];
    const loadingCtr = {
      create: async ({ message }: LoadingOptions) => {
        await later();
        let closed!: () => void;
        const end = new Promise<void>((resolve) => (closed = resolve));
        return {
          present: () => change([...shown, String(message)]),
          dismiss: async () => {
            // Overlays are told apart by their message, so those of one test need different ones.
            await change(shown.filter((other) => other !== message));
            // Settled before `dismiss` itself, so the helper has lowered its count by the time
            // whoever awaits the dismissal goes on.
            closed();
          },
          onDidDismiss: () => end,
        };
      },
    };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService({ lang: 'en' }),
        { provide: LoadingController, useValue: loadingCtr },
      ],
    });
    TestBed.inject(TranslateService).setTranslation('en', { loading: 'Loading' });
    helper = TestBed.inject(LoadingHelper);
  });

  it('shows one overlay, with the first message, until one dismiss', async () => {
    const first = helper.present();
    expect(helper.isLoadingModalOpen()).toBe(true);
    // The second call gets the overlay of the first, and its own message is dropped.
    expect(await helper.present({ message: 'Updating...' })).toBe(await first);

    const closed = helper.dismiss();
    // Told to go is not yet gone: the state stays open until the overlay reports its dismissal.
    expect(helper.isLoadingModalOpen()).toBe(true);
    await closed;
    expect(helper.isLoadingModalOpen()).toBe(false);
    await helper.dismiss();
    expect(screen).toEqual([['Loading...'], []]);
  });

  it('is closed when the member taps the overlay away', async () => {
    const overlay = await helper.present({ backdropDismiss: true });
    // Goes past the helper, as a tap on the backdrop does. The later `helper.dismiss()` closes the
    // same overlay again, but its end is reported once, so the count does not fall twice.
    await overlay?.dismiss();
    expect(helper.isLoadingModalOpen()).toBe(false);
    await helper.dismiss();
    expect(helper.isLoadingModalOpen()).toBe(false);
  });

  it('leaves nothing on the screen when it is dismissed before it shows', async () => {
    // Not awaited, so the overlay does not exist yet when `dismiss` is called. That call has to
    // wait for it to show and then close it.
    void helper.present();
    await helper.dismiss();
    expect(screen).toEqual([['Loading...'], []]);
    expect(helper.isLoadingModalOpen()).toBe(false);
  });

  it('shows the next overlay when it is asked for while the last one leaves', async () => {
    await helper.present({ message: 'Removing...' });
    void helper.dismiss();
    // The second call finds nothing up and just returns the closing that is under way.
    void helper.dismiss();
    await helper.present({ message: 'Updating...' });
    expect(helper.isLoadingModalOpen()).toBe(true);
    await helper.dismiss();
    // The empty entry in the middle proves that the new overlay waited until the old one had left.
    expect(screen).toEqual([['Removing...'], [], ['Updating...'], []]);
    expect(helper.isLoadingModalOpen()).toBe(false);
  });
});
