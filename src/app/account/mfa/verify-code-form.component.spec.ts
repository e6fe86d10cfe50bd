import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { SmsListenerService } from '@app/core/phone/sms-listener.service';
import { setInputs } from '@app/testing/set-inputs';
import { VerifyCodeFormComponent } from './verify-code-form.component';

describe('VerifyCodeFormComponent', () => {
  async function open(inputs: Record<string, unknown> = {}, sms?: string) {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideTranslateService(),
        {
          provide: SmsListenerService,
          useValue: {
            startWatching: async () => undefined,
            getCodeSub: new BehaviorSubject(sms === undefined ? [] : [{ Message: sms }]),
          },
        },
      ],
    });
    const fixture = TestBed.createComponent(VerifyCodeFormComponent);
    const submitted = vi.fn();
    fixture.componentInstance.formSubmitted.subscribe(submitted);
    setInputs(fixture, inputs);
    document.body.append(fixture.nativeElement);
    await fixture.whenStable();

    const page: HTMLElement = fixture.nativeElement;
    const boxes = [...page.querySelectorAll('input')];
    const settled = () => fixture.whenStable();
    return {
      boxes,
      submitted,
      page,
      settled,
      fixture,
      code: () => boxes.map(({ value }) => value || '_').join(''),
      focused: () => boxes.indexOf(document.activeElement as HTMLInputElement),
      /** As the keyboard does: where the focus is, behind what stands there. */
      type: (text: string) => {
        for (const character of text) {
          const box = document.activeElement as HTMLInputElement;
          box.value += character;
          box.dispatchEvent(new Event('input'));
        }
      },
      /** Gives whether it was left to the browser. */
      paste: (text: string, target: EventTarget = document) => {
        const event = new Event('paste', { bubbles: true, cancelable: true });
        return target.dispatchEvent(Object.assign(event, { clipboardData: { getData: () => text } }));
      },
      submit: async () => {
        page.querySelector('form')!.dispatchEvent(new Event('submit', { cancelable: true }));
        await settled();
      },
    };
  }

  it('takes a code digit by digit, and keeps a digit that is there already', async () => {
    const { boxes, code, focused, submit, submitted, type } = await open();
    boxes[0].focus();
    type('1a2');
    expect([code(), focused()]).toEqual(['12____', 2]);
    boxes[0].focus();
    type('9');
    expect([code(), focused()]).toEqual(['12____', 1]);
    boxes[2].focus();
    type('3456');
    expect([code(), focused()]).toEqual(['123456', 5]);
    expect(submitted).not.toHaveBeenCalled();
    await submit();
    expect(submitted).toHaveBeenCalledExactlyOnceWith({ 0: '1', 1: '2', 2: '3', 3: '4', 4: '5', 5: '6' });
  });

  it('goes back with Backspace', async () => {
    const { boxes, code, focused, type } = await open();
    boxes[0].focus();
    type('123');
    boxes[3].dispatchEvent(new KeyboardEvent('keydown', { key: 'Backspace' }));
    expect([code(), focused()]).toEqual(['12____', 2]);
  });

  it.each([
    ['123456', '123456'],
    [' 12-34-56 ', '123456'],
    ['123 456', '123456'],
    ['12345', '______'],
  ])('takes "%s" from the clipboard without sending it', async (text, expected) => {
    const { code, paste, submitted } = await open();
    paste(text);
    expect(code()).toBe(expected);
    expect(submitted).not.toHaveBeenCalled();
  });

  it('leaves alone what is pasted into a field of another page', async () => {
    const { boxes, code, paste } = await open();
    const password = document.body.appendChild(document.createElement('input'));
    expect(paste('123456', password)).toBe(true);
    expect(code()).toBe('______');
    expect(paste('123456', boxes[2])).toBe(false);
    expect(code()).toBe('123456');
    password.remove();
  });

  it("sends the keyboard's suggestion at once", async () => {
    const { boxes, submitted } = await open();
    boxes[0].value = '012345';
    boxes[0].dispatchEvent(new Event('input'));
    expect(submitted).toHaveBeenCalledOnce();
  });

  it.each([
    ['Your ORVO code is 123456\n\nFA+9qCX9VSu', '123456'],
    ['Your code is 123456 and is valid for 15 minutes', '______'],
    ['This is your code: 123456', '______'],
    ['Your code is 12345', '______'],
    ['123456', '______'],
  ])('reads of the SMS "%s" only a code of six digits', async (sms, expected) => {
    const { code, submitted } = await open({}, sms);
    expect(code()).toBe(expected);
    expect(submitted).toHaveBeenCalledTimes(expected === '123456' ? 1 : 0);
  });

  it('points at a code that is not complete', async () => {
    const { boxes, page, submit, submitted, type } = await open();
    boxes[0].focus();
    type('12');
    await submit();
    expect(submitted).not.toHaveBeenCalled();
    expect(page.querySelector('[role=alert]')?.textContent).toContain('validation_errors.code_is_required');
  });

  it('only shows a code that came by push', async () => {
    const { boxes, code, page, paste } = await open({ onlyShowMfaCode: true, mfaCode: '012345' });
    paste('999999');
    expect(code()).toBe('012345');
    expect(boxes.every(({ readOnly }) => readOnly)).toBe(true);
    expect(page.querySelector('ion-button')).toBeNull();
  });

  it('locks the next request for 30 seconds', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const opening = open();
    await vi.advanceTimersByTimeAsync(1_000);
    const { resendInProgress } = (await opening).fixture.componentInstance;
    vi.advanceTimersByTime(28_900);
    expect(resendInProgress()).toBe(true);
    vi.advanceTimersByTime(200);
    expect(resendInProgress()).toBe(false);
  });
});
