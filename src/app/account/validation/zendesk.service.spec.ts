/*
 * Sends one ticket through Angular's test backend and checks the body's parts and the handling of
 * the answer.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ZendeskService } from './zendesk.service';

describe('ZendeskService', () => {
  it('sends the parts of a ticket in the order of the help desk, whatever the answer says', () => {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    const badge = new File(['b'], 'badge.jpg');
    const identification = new File(['i'], 'passport.png');
    const answers: unknown[] = [];
    // The files are given here in another order than they are sent in, so the order has to come
    // from the service.
    TestBed.inject(ZendeskService)
      .createTicket({
        name: 'Ana Díaz',
        email: 'ana.1+x@example.com',
        airline: 'Norvane Air (NV)',
        identification,
        badge,
        recaptcha: 'solved',
      })
      .subscribe((answer) => answers.push(answer));

    const sent = TestBed.inject(HttpTestingController).expectOne({ method: 'POST' });
    // Spreading form data yields its pairs in the order of appending. The "+" and "@" of the
    // address arrive encoded.
    expect([...sent.request.body]).toEqual([
      ['badge', badge],
      ['identification', identification],
      ['name', 'Ana Díaz'],
      ['airline', 'Norvane Air (NV)'],
      ['email', 'ana.1%2Bx%40example.com'],
      ['recaptcha', 'solved'],
    ]);
    // Markup would fail if it were parsed as JSON. As text it reaches the subscriber.
    sent.flush('<p>Thank you</p>');
    expect(answers).toHaveLength(1);
  });
});
