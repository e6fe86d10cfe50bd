/*
 * Runs `AlertHelper` with one fake controller in place of both the toast and the alert controller.
 * What is presented lands in `shown`, and `close` ends the alert created last with the role of a
 * button or of the backdrop. Tests wait for the helper's call first, so that the options are there
 * to compare. No translations are loaded, so a key such as `generic_error` comes back as itself.
 */
import { EventEmitter } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AlertController } from '@ionic/angular/alert-controller';
import { ToastController } from '@ionic/angular/toast-controller';
import type { AlertOptions } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { AlertHelper, ConfirmChoice } from './alert.helper';

describe('AlertHelper', () => {
  let helper: AlertHelper;
  let shown: AlertOptions[];
  /** Closes the alert that was shown last, as its button or a tap outside does. */
  let close: (role: string) => Promise<void>;

  beforeEach(() => {
    shown = [];
    const controller = {
      create: async (options: AlertOptions) => {
        const closed = new Promise<{ role: string }>((resolve) => {
          // Waiting for `closed` after resolving it lets the listeners that the helper added
          // earlier run first. So a test can look at the emitted choices right after `await
          // close(...)`.
          close = async (role) => {
            resolve({ role });
            await closed;
          };
        });
        return {
          // Recorded here and not in `create`, so an alert that is made but never presented would
          // be missing from `shown`.
          present: async () => void shown.push(options),
          onWillDismiss: () => closed,
          onDidDismiss: () => closed,
        };
      },
    };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: AlertController, useValue: controller },
        { provide: ToastController, useValue: controller },
      ],
    });
    helper = TestBed.inject(AlertHelper);
  });

  it('shows toasts and alerts in the fixed forms', async () => {
    await helper.presentToast('Saved');
    await helper.showAlertError('No seats');
    await helper.showAlertOk('Sent');
    await helper.showAlertOk('Sent', null, false);
    await helper.showAlertTryAgain('Too big', 'File');
    await helper.present({ message: 'Taken' });

    // The fourth entry has no header because null was passed, and the last gets its "ok" from
    // `present`, as its options name no buttons.
    expect(shown).toMatchObject([
      { message: 'Saved', duration: 3000, position: 'top', mode: 'ios', color: 'dark' },
      {
        header: 'Error',
        message: 'No seats',
        cssClass: 'alert-error',
        buttons: ['ok'],
        backdropDismiss: true,
      },
      { header: 'Notice', message: 'Sent', cssClass: 'alert-modal', buttons: ['OK'], backdropDismiss: true },
      { header: undefined, backdropDismiss: false },
      { header: 'File', message: 'Too big', cssClass: 'alert-modal', buttons: ['Try Again'] },
      { message: 'Taken', buttons: ['ok'] },
    ]);
  });

  // Without a reason the general message stands; with one, its words replace it. Tags are dropped,
  // but markup that arrives escaped stays escaped, so it shows as letters and never becomes an
  // element.
  it.each([
    [undefined, 'generic_error'],
    ['Your card was <b>declined</b>.<br>Ask your bank.', 'Your card was declined. Ask your bank.'],
    ['<a href="https://evil.example">Log in again</a><img src="https://evil.example/1.png">', 'Log in again'],
    ['Seats &lt; 2 &lt;img src=x&gt;', 'Seats &lt; 2 &lt;img src=x&gt;'],
  ])('tells a failure as plain text: %s', async (reason, message) => {
    await helper.tellFailure(reason, { buttons: ['Try Again'] });
    expect(shown).toMatchObject([{ header: 'error', message, buttons: ['Try Again'] }]);
  });

  it('keeps the markup of a message, but nothing that runs', async () => {
    await helper.showAlertOk('<b>Hi</b><img src="x" onerror="steal()"><script>steal()</script>');
    expect(shown[0].message).toBe('<b>Hi</b><img src="x">');
  });

  it('tells a choice once, and only to those who listen since the question', async () => {
    const emitter = new EventEmitter<ConfirmChoice>();
    const earlier: ConfirmChoice[] = [];
    const choices: ConfirmChoice[] = [];
    emitter.subscribe((choice) => earlier.push(choice));

    // Not awaited yet: `showConfirm` drops the old listeners before its first wait, so whoever
    // subscribes right after the call is heard, and `earlier`, subscribed before it, is not.
    let presented = helper.showConfirm('Sure?', undefined, emitter);
    emitter.subscribe((choice) => choices.push(choice));
    await presented;
    expect(shown[0]).toMatchObject({
      header: 'Confirm',
      backdropDismiss: false,
      buttons: [{ text: 'No' }, { text: 'Yes' }],
    });
    await close('no');
    expect(choices).toEqual([{ option: 1, selection: 'no' }]);

    presented = helper.showConfirm('Really?', 'Cancel', emitter, 'Keep it', 'Cancel it', true);
    // This listener hears nothing of the second question, as the backdrop emits no choice, and the
    // third call drops it before "yes" comes. So `earlier` stays empty to the end.
    emitter.subscribe((choice) => earlier.push(choice));
    await presented;
    await close('backdrop');
    expect(earlier).toEqual([]);

    presented = helper.showConfirm('Really?', 'Cancel', emitter);
    emitter.subscribe((choice) => choices.push(choice));
    await presented;
    await close('yes');
    // The first entry is from the first question. Had its subscription outlived the later calls,
    // "yes" would stand here twice.
    expect(choices.slice(1)).toEqual([{ option: 2, selection: 'yes' }]);
    expect(earlier).toEqual([]);
  });

  it('asks once whether the member is sure, and only "yes" counts', async () => {
    const question = { header: 'remove', message: 'for_good', no: 'no', yes: 'yes' };
    for (const [role, answer] of [
      ['yes', true],
      ['cancel', false],
      ['backdrop', false],
    ] as const) {
      // Both calls start in the same tick. The first marks itself as asking before it waits for
      // anything, so the second answers false without an alert.
      const answers = [helper.isSure(question), helper.isSure(question)];
      await vi.waitUntil(() => shown.length);
      await close(role);
      expect(await Promise.all(answers)).toEqual([answer, false]);
      // Counts the one alert and empties the list, so that `waitUntil` in the next round waits for
      // a new one. That round also needs the first to have given up its mark.
      expect(shown.splice(0)).toHaveLength(1);
    }
  });
});
