/*
 * Takes the content service through one whole load with faked HTTP answers, then compares the
 * texts it offers. The helper answers the remote configuration first and the rules second, and
 * hands the service to the case. Together the cases fix which source of an amount wins, what
 * becomes of values of the wrong type, and what remains when half of the configuration is missing.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { apiUrl } from '@app/core/http/api-url';
import { provideTestPage } from '@app/testing/provide-test-page';
import { InviteContentService } from './invite-content.service';

/**
 * The dollar signs are plain text in front of the placeholders, so 25 turns "${{referee_amount}}"
 * into "$25".
 */
const offer = {
  title_text: 'Give ${{referee_amount}}, <b>Get ${{referrer_amount}}</b>',
  invite_message_text: '{{referee_amount}} off',
  copy_link_text: 'Join:',
};
const terms = { terms: '<p>You get {{referrer_amount}}</p>' };
const rules = { referee_amount: 25, referrer_amount: 30 };

describe('what the invitations say', () => {
  async function load(remote: object, answer: object | null) {
    localStorage.clear();
    TestBed.configureTestingModule({ providers: [provideTestPage(), InviteContentService] });
    const content = TestBed.inject(InviteContentService);
    const http = TestBed.inject(HttpTestingController);
    const loaded = content.load();
    expect(content.isKnown()).toBe(false);
    // Each entry of the configuration is JSON text of its own inside the answer, so the values are
    // stringified one by one.
    http
      .expectOne(apiUrl`/outside/remote-config`)
      .flush(Object.fromEntries(Object.entries(remote).map(([key, value]) => [key, JSON.stringify(value)])));
    const request = http.expectOne(apiUrl`/api/v1/members/promotions/invite_rules.json`);
    // Without an answer the request fails, and the load must still come to its end below.
    if (answer) request.flush(answer);
    else request.error(new ProgressEvent('error'));
    await loaded;
    expect(content.isKnown()).toBe(true);
    return content;
  }

  // In the last row the same amount is escaped in the title, which is markup, but stays as it is
  // in the message, which is plain text.
  it.each<[string, object, object | null, string, string]>([
    ['the API’s', {}, rules, 'Give $25, <b>Get $30</b>', '25 off'],
    ['those that are configured', { referee_amount: 5 }, rules, 'Give $5, <b>Get $30</b>', '5 off'],
    ['the usual ones without either', {}, null, 'Give $10, <b>Get $20</b>', '10 off'],
    ['no markup', { referee_amount: '<i>' }, rules, 'Give $&lt;i&gt;, <b>Get $30</b>', '<i> off'],
  ])('the amounts are %s', async (_whose, promoValues, answer, title, message) => {
    const remote = { invite_friend: { ...offer, promoValues }, invite_friend_terms: terms };
    const content = await load(remote, answer);
    expect([content.title(), content.message()]).toEqual([title, message]);
    expect(content.copyText()).toBe('Join:');
  });

  // A null amount falls through to the API's 25, and a picture that is a number gives way to the
  // one in the assets.
  it('does without what is no text, and no amount', async () => {
    const invite_friend = { title_text: null, image_url: 5, promoValues: { referee_amount: null } };
    const content = await load({ invite_friend, invite_friend_terms: { terms: null } }, rules);
    expect([content.title(), content.picture()]).toEqual(['', expect.stringMatching(/^assets/)]);
    expect(content.message()).toContain(' 25 ');
  });

  // No translations are set here, so the keys themselves stand in the expected texts.
  it('counts nothing of a configuration without its terms', async () => {
    const content = await load({ invite_friend: offer }, rules);
    expect([content.title(), content.copyText()]).toEqual(['', '']);
    expect(content.message()).toBe('invite_friends.join_text_start 25 invite_friends.join_text_end');
    expect(content.terms()).toBe(
      '<h2><u>invite_friends.terms_title_start $25 get $30invite_friends.terms_title_end</u></h2>',
    );
  });
});
