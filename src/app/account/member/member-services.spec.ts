/*
 * Pins the method, address and body of the requests that the member's services send. Each row of
 * one table pairs the expected request with a call to a service. The single test body subscribes
 * to the call, finds the request in Angular's HTTP testing backend and compares what was sent. No
 * request is answered, so what the services make of an answer is not covered here.
 */
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { Observable } from 'rxjs';
import { InvitationService } from '@app/account/registration/invitation.service';
import { PromoCodeService } from '@app/account/registration/promo-code.service';
import { MemberService } from '@app/core/services/member.service';
import { environment } from '@app/core/settings/environment';
import { FeedbackJson, FeedbackService } from '@app/core/services/feedback.service';
import { ShareItineraryService } from '@app/core/store/shared/co-travelers/share-itinerary.service';
import { UserPreferencesService } from '@app/core/store/shared/user-preferences/user-preferences.service';
import { ProfileService } from './profile.service';

/**
 * Serves both as the argument and as the expected body, which shows that the services pass a
 * traveler on without renaming its fields.
 */
const traveler = { firstName: 'Ana', lastName: 'Ruiz' };
/**
 * The space is there on purpose: in a query string it has to arrive as %20.
 */
const device = { device_uuid: 'a b', application: 'orvotravel' };
/**
 * The constant assertion keeps 1 and 0 as literal types. Without it they would widen to number.
 */
const deviceSettings = {
  ...device,
  notification: 1,
  notificationFlmRequest: 0,
  notificationFlmAnswer: 1,
} as const;
/**
 * Read-only all the way down because of the constant assertion, which is why the row that sends it
 * spreads it and puts in a fresh, mutable list.
 */
const invitations = { itineraryId: 7, invitations: [], source: 'SHARED_ITINERARY' } as const;
/**
 * What toJsonRequest returns in the feedback row. The service has to send just that, not the
 * object around it.
 */
const feedback = { stars: 2, comments: 'Slow' } as FeedbackJson;

/**
 * Accepts only classes whose constructor takes no arguments, and infers the type of the service
 * from the class, so the rows need no casts.
 */
const get = <Service>(service: new () => Service) => TestBed.inject(service);

describe('the member services', () => {
  // Runs before each row, so every request is looked for in a fresh testing backend that holds
  // none from the row before.
  beforeEach(() =>
    TestBed.configureTestingModule({ providers: [provideStore(), provideHttpClientTesting()] }),
  );

  // A row holds the method and path, the call, and the body if one is expected. The call is
  // wrapped in a function because the rows are built while the tests are being collected, before
  // the setup has configured TestBed. Some arguments carry reserved characters to prove the
  // encoding: the traveler '5/6' must become 5%2F6, or its slash would add a segment to the path,
  // and the code 'SUN?' must become SUN%3F, or a query would start there.
  it.each<[string, () => Observable<unknown>, object?]>([
    ['GET /api/v1/members/savings.json', () => get(MemberService).getMemberSavings()],

    ['GET /api/v1/profile.json', () => get(ProfileService).getProfileUser()],
    ['GET /api/v1/profile/config.json', () => get(ProfileService).getProfileConfig()],
    ['PUT /profile.json', () => get(ProfileService).updateProfile({ currency: 'EUR' }), { currency: 'EUR' }],
    [
      'PUT /api/v1/members/change_password.json',
      () =>
        get(ProfileService).updatePassword({
          previousPassword: 'old',
          newPassword: 'new',
          confirmedPassword: 'again',
          confirmLogout: true,
        }),
      { previous_password: 'old', new_password: 'new', confirmed_password: 'again', confirm_logout: true },
    ],
    [
      'PUT /api/v1/members/delete_profile.json',
      () => get(ProfileService).deleteProfile({ password: 'old' }),
      { password: 'old' },
    ],
    ['GET /profile/travelers.json', () => get(ProfileService).getTravelers()],
    ['GET /profile/travelers/5%2F6/edit.json', () => get(ProfileService).getTraveler('5/6')],
    ['POST /profile/travelers.json', () => get(ProfileService).newTraveler(traveler), traveler],
    ['PUT /profile/travelers/5.json', () => get(ProfileService).updateTraveler('5', traveler), traveler],
    ['DELETE /profile/travelers/5.json', () => get(ProfileService).deleteTraveler('5')],
    ['POST /profile/travelers/submit.json', () => get(ProfileService).submitTravelerList(), {}],
    [
      'POST /flights/ticketing/eligible-traveler/edit',
      () => get(ProfileService).updateTravelerGroup(traveler),
      traveler,
    ],
    [
      'POST /api/v1/rms_travelers',
      () => get(ProfileService).giveAccessEligibleTraveler({ eligibleId: 5, employeeId: 1, email: 'a@b.c' }),
      { eligibleId: 5, employeeId: 1, email: 'a@b.c' },
    ],
    [
      'POST /api/v1/rms_travelers/link_eligibles',
      () =>
        get(ProfileService).updateAccessEligibleTraveler({
          bookerId: 5,
          eligibleTravelers: [6],
          employeeId: 1,
        }),
      { bookerId: 5, eligibleTravelers: [6], employeeId: 1 },
    ],
    [
      'PATCH /api/v1/rms_travelers/remove_access/5/1',
      () => get(ProfileService).removeAccessEligibleTraveler('5', 1),
      {},
    ],
    [
      'PATCH /api/v1/rms_travelers/add_member/code',
      () => get(ProfileService).addMemberToTraveler('code', 'secret', 'a@b.c'),
      { password: 'secret', employeeNumber: 'a@b.c' },
    ],
    [
      'POST /api/v1/rms_travelers/member_information',
      () => get(ProfileService).getInvitedTravelerInfo('a@b.c'),
      { employeeNumber: 'a@b.c' },
    ],
    [
      'GET /api/v1/settings.json?device_uuid=a%20b&application=orvotravel',
      () => get(ProfileService).getSettings(device),
    ],
    ['PATCH /api/v1/settings.json', () => get(ProfileService).updateSettings(deviceSettings), deviceSettings],
    [
      'POST /api/v1/unlink_email/request',
      () => get(ProfileService).unlinkEmailRequest({ member_email: 'a@b.c', redirect_to: '/profile' }),
      { member_email: 'a@b.c', redirect_to: '/profile' },
    ],
    [
      'POST /api/v1/unlink_email/verify',
      () => get(ProfileService).unlinkEmailVerify({ member_email: 'a@b.c', verification_code: '1' }),
      { member_email: 'a@b.c', verification_code: '1' },
    ],

    [
      'POST /api/v1/credits_promotion_code',
      () => get(PromoCodeService).redeemCreditsPromotionCode({ code: 'SUN' }),
      { code: 'SUN' },
    ],
    [
      'GET /api/v1/valid_signup_credits_promotion_code/SUN%3F',
      () => get(PromoCodeService).validatePromotionCode({ code: 'SUN?' }),
    ],

    [
      'GET /api/v1/rms_invites/get_invited_by_unique?inviteCode=abc',
      () => get(InvitationService).inviteeOf('abc'),
    ],
    [
      'GET /api/v1/rms_invites/validate_invite_code?inviteCode=abc',
      () => get(InvitationService).stateOf('abc', ''),
    ],
    [
      'GET /api/v1/rms_invites/validate_expiration_invite?uniqueCode=abc',
      () => get(InvitationService).stateOf('', 'abc'),
    ],

    [
      'POST /api/v1/rms_itineraries',
      () => get(ShareItineraryService).addSharedItinerary({ ...invitations, invitations: [] }),
      invitations,
    ],
    ['GET /api/v1/rms_itineraries/get_members/7', () => get(ShareItineraryService).getCoTravelers(7)],
    [
      'PATCH /api/v1/rms_itineraries/remove_from_itinerary/7',
      () => get(ShareItineraryService).removeCoTravelerFromItinerary(7),
      {},
    ],
    [
      'PATCH /api/v1/rms_itineraries/add_member/abc',
      () => get(ShareItineraryService).addMemberToItinerary('abc'),
      {},
    ],

    [
      'GET /api/v1/ups_user_preferences/available_languages?fd=df',
      () => get(UserPreferencesService).getAll(),
    ],
    ['GET /api/v1/ups_user_preferences', () => get(UserPreferencesService).getPreferences()],
    [
      'POST /api/v1/ups_user_preferences',
      () => get(UserPreferencesService).setLanguage('fr'),
      { language: 'fr' },
    ],

    [
      'POST /api/v1/user_feedback.json',
      () => get(FeedbackService).post({ toJsonRequest: () => feedback }),
      feedback,
    ],
  ])('send %s', (request, call, body) => {
    // HttpClient sends nothing until somebody subscribes, so without this the backend would have
    // no request to find.
    call().subscribe();
    // Cuts at the blank, so a path in the table must not contain one: 'GET
    // /profile/travelers.json' gives the method and the path, and anything after a second blank
    // would be lost.
    const [method, path] = request.split(' ');
    // Compares the address with its query string, so parameters must match in order and encoding
    // too. It fails if the request is absent or was sent twice.
    const sent = TestBed.inject(HttpTestingController).expectOne({ method, url: environment.apiUrl + path });
    // A request without a body has null there, which is what a row without a third entry expects.
    // Rows that list {} insist on an empty object instead, since ?? replaces only null and
    // undefined.
    expect(sent.request.body).toEqual(body ?? null);
  });
});
