/*
 * Sends the requests about the member's profile, password, travelers, notification settings and
 * e-mail address. Methods build the address with the apiUrl tag and hand back HttpClient's cold
 * observable, so nothing is sent until the caller subscribes, and each subscription sends again.
 * Where callers read the answer, it mostly passes through needs with a sample of the fields they
 * rely on; the answers to plain saves are typed unknown. No state is kept here, and errors are
 * left to the caller.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { lookUp } from '@app/core/http/look-up';
import { needs } from '@app/core/http/needs';
import { ProfileSettingsActions } from '@app/core/store/auth/auth.actions';
import { InvitedTravelerAirline, NotificationSettings } from '@app/core/store/auth/session.model';
import {
  EligibleTraveler,
  EligibleTravelerResponse,
  EligibleTravelersResponse,
  GiveAccessRequest,
  LinkEligiblesRequest,
} from './eligible-traveler.model';
import { ChangePasswordForm, ProfileFieldConfig, UnlinkEmailAnswer } from './profile.model';

/**
 * Both types are derived from the actions, so a change to an action's params shows up here as a
 * type error instead of a wrong request.
 */
type SettingsQuery = ReturnType<typeof ProfileSettingsActions.getNotificationSettings>['params'];
type SettingsChange = ReturnType<typeof ProfileSettingsActions.setNotificationSettings>['params'];

@Injectable({ providedIn: 'root' })
export class ProfileService {
  private readonly http = inject(HttpClient);

  /** `employee` holds fields of the session record's account. */
  getProfileUser(): Observable<{ employee: Record<string, unknown> }> {
    return this.http
      .get<{ employee: Record<string, unknown> }>(apiUrl`/api/v1/profile.json`)
      .pipe(needs({ employee: {} }));
  }

  /**
   * One entry for each field of the form, telling whether it is shown, enabled and required.
   */
  getProfileConfig(): Observable<{ config: ProfileFieldConfig }> {
    return this.http
      .get<{ config: ProfileFieldConfig }>(apiUrl`/api/v1/profile/config.json`)
      .pipe(needs({ config: {} }));
  }

  /** Takes only the fields that change. */
  updateProfile(changes: Record<string, unknown>): Observable<unknown> {
    // The currency effect, for example, sends just { currency: 'USD' }.
    return this.http.put(apiUrl`/profile.json`, changes);
  }

  /**
   * Renames the form's fields to the names that the API expects. The new password and its
   * repetition are both sent as typed; they are not compared here.
   */
  updatePassword(form: ChangePasswordForm): Observable<unknown> {
    return this.http.put(apiUrl`/api/v1/members/change_password.json`, {
      previous_password: form.previousPassword,
      new_password: form.newPassword,
      confirmed_password: form.confirmedPassword,
      confirm_logout: form.confirmLogout,
    });
  }

  deleteProfile(credentials: { password: string }): Observable<unknown> {
    // Sent as a PUT with the password in the body, not as a DELETE.
    return this.http.put(apiUrl`/api/v1/members/delete_profile.json`, credentials);
  }

  getTravelers(): Observable<EligibleTravelersResponse> {
    return this.http
      .get<EligibleTravelersResponse>(apiUrl`/profile/travelers.json`)
      .pipe(needs({ travelers: [], config: {}, relationships: [] }));
  }

  /**
   * The id is put in through the apiUrl tag, which encodes it: '5/6' is sent as 5%2F6 and stays
   * one segment of the path.
   */
  getTraveler(id: string): Observable<EligibleTravelerResponse> {
    return this.http
      .get<EligibleTravelerResponse>(apiUrl`/profile/travelers/${id}/edit.json`)
      .pipe(needs({ traveler: {}, config: {}, relationships: [] }));
  }

  newTraveler(traveler: EligibleTraveler): Observable<unknown> {
    return this.http.post(apiUrl`/profile/travelers.json`, traveler);
  }

  /**
   * The id goes only into the path; the body is the traveler as given.
   */
  updateTraveler(id: string, traveler: EligibleTraveler): Observable<unknown> {
    return this.http.put(apiUrl`/profile/travelers/${id}.json`, traveler);
  }

  deleteTraveler(id: string): Observable<unknown> {
    return this.http.delete(apiUrl`/profile/travelers/${id}.json`);
  }

  /**
   * Submits the list as a whole. The travelers aren't sent along: the body is an empty object.
   */
  submitTravelerList(): Observable<unknown> {
    return this.http.post(apiUrl`/profile/travelers/submit.json`, {});
  }

  /**
   * Takes the same traveler type as updateTraveler, but without an id in the path, and posts to
   * the ticketing address instead of the profile's.
   */
  updateTravelerGroup(traveler: EligibleTraveler): Observable<unknown> {
    return this.http.post(apiUrl`/flights/ticketing/eligible-traveler/edit`, traveler);
  }

  giveAccessEligibleTraveler(params: GiveAccessRequest): Observable<unknown> {
    return this.http.post(apiUrl`/api/v1/rms_travelers`, params);
  }

  updateAccessEligibleTraveler(params: LinkEligiblesRequest): Observable<unknown> {
    return this.http.post(apiUrl`/api/v1/rms_travelers/link_eligibles`, params);
  }

  /**
   * The order matters, since both values end up in the path: ('5', 1) gives remove_access/5/1.
   * HttpClient's patch requires a body, hence the empty object.
   */
  removeAccessEligibleTraveler(travelerId: string, userId: string | number): Observable<unknown> {
    return this.http.patch(apiUrl`/api/v1/rms_travelers/remove_access/${travelerId}/${userId}`, {});
  }

  /** Links a new account to the traveler whose code it was registered with. */
  addMemberToTraveler(
    travelerCode: string,
    password: string,
    employeeNumber: string,
  ): Observable<Record<string, unknown>> {
    // The code goes into the path, while the password and employee number travel in the body.
    return this.http.patch<Record<string, unknown>>(
      apiUrl`/api/v1/rms_travelers/add_member/${travelerCode}`,
      { password, employeeNumber },
    );
  }

  /**
   * A question sent as a POST, so the employee number is in the body and not in the address. The
   * options from lookUp() set it apart from the POSTs here that save something.
   */
  getInvitedTravelerInfo(
    employeeNumber: string,
  ): Observable<{ data: { available_airlines: InvitedTravelerAirline[] } }> {
    return this.http
      .post<{ data: { available_airlines: InvitedTravelerAirline[] } }>(
        apiUrl`/api/v1/rms_travelers/member_information`,
        { employeeNumber },
        lookUp(),
      )
      .pipe(needs({ data: { available_airlines: [] } }));
  }

  /**
   * The params become the query string, with blanks encoded: 'a b' is sent as a%20b.
   */
  getSettings(params: SettingsQuery): Observable<NotificationSettings> {
    return this.http.get<NotificationSettings>(apiUrl`/api/v1/settings.json`, { params }).pipe(needs({}));
  }

  /**
   * Uses the same address as getSettings, but the params form the body. The answer holds settings
   * again, which the effect puts into the store.
   */
  updateSettings(params: SettingsChange): Observable<NotificationSettings> {
    return this.http.patch<NotificationSettings>(apiUrl`/api/v1/settings.json`, params).pipe(needs({}));
  }

  /**
   * First of the two steps: names the address to be freed and the page to redirect to.
   */
  unlinkEmailRequest(body: { member_email: string; redirect_to: string }): Observable<UnlinkEmailAnswer> {
    return this.http
      .post<UnlinkEmailAnswer>(apiUrl`/api/v1/unlink_email/request`, body)
      .pipe(needs({ success: true }));
  }

  /**
   * Second step: repeats the address, since nothing is remembered here from the first one, and
   * adds the verification code.
   */
  unlinkEmailVerify(body: {
    member_email: string;
    verification_code: string;
  }): Observable<UnlinkEmailAnswer> {
    return this.http
      .post<UnlinkEmailAnswer>(apiUrl`/api/v1/unlink_email/verify`, body)
      .pipe(needs({ success: true }));
  }
}
