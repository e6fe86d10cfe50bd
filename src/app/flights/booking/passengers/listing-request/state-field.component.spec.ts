/*
 * Plays one state field through several changes of country, answering its requests by hand. It
 * checks that the state on file belongs to its own country, that a failed request is repeated, and
 * that a country without states gets 'N/A'.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { FormControl, Validators } from '@angular/forms';
import { environment } from '@app/core/settings/environment';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { StateFieldComponent } from './state-field.component';

it('follows its country, and comes back with that on file', async () => {
  // Only the intervals are faked: the test can skip the wait for another try, while whenStable()
  // still works with real timeouts.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  TestBed.configureTestingModule({ providers: provideTestPage() });
  const backend = TestBed.inject(HttpTestingController);
  const fixture = TestBed.createComponent(StateFieldComponent);
  const country = new FormControl('US', { nonNullable: true });
  const state = new FormControl('MA', { nonNullable: true, validators: Validators.required });
  setInputs(fixture, { label: 'birth_state', country, state });
  await fixture.whenStable();

  const answer = async (code: string, states: object[], status = 200) => {
    // The latest matching request is answered. If the field has not asked at all, there is none
    // and flush() throws, so this also checks that it asked.
    const [request] = backend
      .match(`${environment.apiUrl}/api/v1/states.json?country_code=${code}`)
      .slice(-1);
    request.flush(states, { status, statusText: 'any' });
    await fixture.whenStable();
  };
  const massachusetts = [{ code: 'MA', name: 'Massachusetts' }];
  await answer('US', massachusetts);
  expect(state.value).toBe('MA');

  country.setValue('BR');
  // The old state must not count for the new country, even before the answer is there.
  expect(state.valid).toBe(false);
  // A failure says nothing about the country.
  await answer('BR', [], 500);
  expect(state.value).toBe('');
  vi.advanceTimersByTime(3000);
  // This state shares the code MA with Massachusetts. The one on file belongs to the US and must
  // not be picked for Brazil.
  await answer('BR', [{ code: 'MA', name: 'Maranhão' }]);
  expect(state.value).toBe('');

  // A 404 and an empty list both mean that the country has no states, unlike the 500 above. Going
  // back to the US must each time replace 'N/A' with the state on file.
  for (const status of [404, 200]) {
    country.setValue('HK');
    await answer('HK', [], status);
    expect(state.value).toBe('N/A');
    expect(fixture.nativeElement.querySelector('select').selectedOptions[0].text).toBe('N/A');
    country.setValue('US');
    await answer('US', massachusetts);
    expect(state.value).toBe('MA');
  }
});
