import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, Observable } from 'rxjs';
import { environment } from '@app/core/settings/environment';
import { CreditsService } from './credits/credits.service';
import { InviteFriendService } from './invitations/invite-friend.service';
import { PromotionService } from './invitations/promotion.service';
import { LoyaltyService } from './levels/loyalty.service';

const get = <Service>(service: new () => Service) => TestBed.inject(service);

describe('the services of rewards', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideHttpClientTesting()] }));

  it.each<[string, () => Observable<unknown>]>([
    ['/api/v1/members/credits.json', () => get(CreditsService).getAvailableCredit()],
    ['/api/v1/member_credits/index', () => get(CreditsService).getCreditHistory()],
    [
      '/api/v1/member_loyalty/index?userCurrency=EUR',
      () => get(LoyaltyService).getMemberLoyalty({ currencyCode: 'EUR' }),
    ],
    [
      '/api/v1/rms_invites/all_invites?offset=1&limit=50&status=pending',
      () => get(InviteFriendService).getAllInvites('pending', 1, 50),
    ],
    ['/api/v1/rms_invites/invite_code', () => get(InviteFriendService).getInviteCode()],
  ])('get %s', (path, call) => {
    call().subscribe();
    TestBed.inject(HttpTestingController).expectOne({ method: 'GET', url: environment.apiUrl + path });
  });

  it('ask for two hours at most once what an invitation earns', async () => {
    const rules = { referee_amount: 25, referrer_amount: 50 };
    const answer = firstValueFrom(get(PromotionService).inviteRules());
    const url = `${environment.apiUrl}/api/v1/members/promotions/invite_rules.json`;
    const sent = TestBed.inject(HttpTestingController).expectOne({ method: 'GET', url });
    expect(sent.request.headers.get('expirationTimeCache')).toBe('7200');
    sent.flush(rules);
    expect(await answer).toEqual(rules);
  });
});
