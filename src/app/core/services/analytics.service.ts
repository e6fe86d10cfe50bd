/*
 * Sends usage events and facts about the member to Firebase Analytics. Events pass through
 * `logEvent`, which masks their parameters, then `report`, which drops them without keys and waits
 * for a load under way, and last `send`, which turns a failure of the plugin into a warning. The
 * user's id and properties enter at `report` and are not masked. Two things are shared between
 * calls: the promise of the load and the one response timer.
 */
import { inject, Injectable } from '@angular/core';
import { Data, Params } from '@angular/router';
import { BackgroundService } from '@app/core/background/background.service';
import { PlatformService } from '@app/core/phone/platform.service';
import { masked } from '@app/core/privacy/masked';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { FirebaseAnalytics, FirebaseSdk } from '@app/core/vendors/firebase.sdk';
import { MemberService } from './member.service';

type EventParams = Record<string, unknown>;

/** What of a flight search is reported. */
interface ReportedFlightSearch {
  legs: {
    departure_location?: string;
    /**
     * Used when it is a string; null or anything else gives way to the code.
     */
    departure_location_name?: unknown;
    arrival_location?: string;
    arrival_location_name?: unknown;
    departure_date?: unknown;
  }[];
  type_of_trip?: string;
  passengers?: unknown[];
}

/** The one door for usage events. Nothing here fails a caller, and no caller needs to wait. */
@Injectable({ providedIn: 'root' })
export class AnalyticsService {
  private readonly firebase = inject(FirebaseSdk);
  private readonly memberService = inject(MemberService);
  private readonly platform = inject(PlatformService);
  private readonly background = inject(BackgroundService);
  /**
   * Stays undefined on a phone, without keys, or before `initializeFirebase` is called; `report`
   * then goes on without waiting for a load.
   */
  private loaded?: Promise<void>;

  /**
   * Both limits are in seconds and both are still reported: 10 and 60 are, 9 and 61 are not.
   */
  private readonly MIN_RESPONSE_TIME = 10;
  private readonly MAX_RESPONSE_TIME = 60;
  /** Whole seconds since `startResponseTime`. */
  private responseTime = 0;
  private responseTimer?: ReturnType<typeof setInterval>;

  readonly logViewItem = this.eventNamed('view_item');
  readonly logViewItemList = this.eventNamed('view_item_list');
  readonly logSelectItem = this.eventNamed('select_item');
  readonly logBeginCheckout = this.eventNamed('begin_checkout');
  readonly logAddPaymentInfo = this.eventNamed('add_payment_info');
  readonly logPurchase = this.eventNamed('purchase');
  readonly logRefund = this.eventNamed('refund');
  readonly logSelectContent = this.eventNamed('select_content');
  readonly logViewSearchResults = this.eventNamed('view_search_results');

  /** On the web the SDK is loaded behind the first page, and events wait for it. */
  async initializeFirebase(): Promise<void> {
    if (this.platform.isNative || !this.firebase.hasKeys) return;
    // Uses `send` and not `report`, which waits for `loaded`: the load could end up waiting for
    // itself.
    const load = () => this.send((analytics) => analytics.initializeFirebase());
    // The promise is stored before it is awaited, so events that come during the load find it and
    // wait.
    await (this.loaded = this.background.run('outside services', load));
  }

  async logFirebaseSessionEvent({
    user,
    thirdPartyParams,
  }: Pick<ReturnType<typeof AuthApiActions.loginSuccess>, 'user' | 'thirdPartyParams'>): Promise<void> {
    // Awaited first, so that the id has been tried and the properties are on their way before the
    // login event.
    await this.introduce(user);
    await this.logEvent('login', {
      method: thirdPartyParams?.platform ?? 'Email',
      success: true,
      message: 'Login Success',
    });
  }

  /** Says who uses the app from now on. A new account has no session yet: its `member` is enough. */
  async introduce(user: Pick<User, 'member'> & Partial<User>): Promise<void> {
    await this.setUserPropertiesAndUserId(user.member.id, {
      account_id: user.member.orvo_user_id,
      account_type: await this.memberService.getMemberType(user),
      account_airline: user.member.airline_code,
      account_total_spend: user.total_spent,
    });
  }

  async setUserPropertiesAndUserId(userId: unknown, properties: Record<string, unknown>): Promise<void> {
    // The id is settled, or has failed with a warning, before any property is sent. The properties
    // are then started side by side without waiting for them, and `send` catches their failures.
    await this.report((analytics) => analytics.setUserId({ userId: asText(userId) }));
    // `platform` stands after the spread, so it wins over a property of the same name.
    for (const [name, value] of Object.entries({ ...properties, platform: 'App' })) {
      this.report((analytics) => analytics.setUserProperty({ name, value: asText(value) }));
    }
  }

  logEvent(name: string, params: EventParams): Promise<void> {
    // The caller's object is left as it is. `masked` remembers one copy for each object, so
    // parameters changed in place and logged again would go out as they were the first time: pass
    // a new object for each event.
    return this.report((analytics) => analytics.logEvent({ name, params: masked(params) as EventParams }));
  }

  async logViewSearchResultsFlights(tool: string, search: ReportedFlightSearch): Promise<void> {
    // A leg counts when both its ends have a name or a code. The filter runs before the date is
    // picked, so `legs[0]` is the first complete leg; with none, the date is undefined and both
    // lists are empty.
    const legs = search.legs
      .map((leg) => ({
        origin: nameOrCode(leg.departure_location_name, leg.departure_location),
        destination: nameOrCode(leg.arrival_location_name, leg.arrival_location),
        date: leg.departure_date,
      }))
      .filter(({ origin, destination }) => origin && destination);

    await this.logViewSearchResults({
      line_of_business: 'Flights',
      tool,
      origin: legs.map(({ origin }) => origin),
      destination: legs.map(({ destination }) => destination),
      date: legs[0]?.date,
      trip_type: search.type_of_trip,
      passenger: search.passengers?.length,
    });
  }

  /** `data` and `params` are those of a route. A page without a title is not reported. */
  async logPageView({ title }: Data, { toolKey }: Params = {}): Promise<void> {
    if (title) {
      await this.logEvent('page_view', { page_title: `${toolKey ? toolTitle(title, toolKey) : title} Page` });
    }
  }

  /** One timing runs at a time: a new one replaces that of another screen. */
  startResponseTime(): void {
    // Without this the old interval would go on beside the new one, and both would add to the same
    // count.
    this.stopResponseTime();
    this.responseTimer = setInterval(() => {
      this.responseTime++;
      // The 61st tick ends the timing and sets it to zero, so a later `logResponseTimeEvent` finds
      // less than the minimum and stays silent.
      if (this.responseTime > this.MAX_RESPONSE_TIME) {
        this.stopResponseTime();
      }
    }, 1000);
  }

  async logResponseTimeEvent(contentType: string, userAction: string): Promise<void> {
    // Stops the timing even when nothing is reported. A second call, or one without a start, gets
    // 0.
    const seconds = this.stopResponseTime();
    if (seconds >= this.MIN_RESPONSE_TIME) {
      await this.logEvent('slow_response', {
        content_type: contentType,
        user_action: userAction,
        time_to_respond: seconds,
      });
    }
  }

  formatValueForPurchase(price: number): number {
    // `toFixed` gives text, "123.46" for 123.456; `Number` makes it a number again, so 5 stays 5
    // and not "5.00".
    return Number(price.toFixed(2));
  }

  private stopResponseTime(): number {
    // Does nothing when no timer was ever started, so stopping needs no check.
    clearInterval(this.responseTimer);
    const seconds = this.responseTime;
    this.responseTime = 0;
    return seconds;
  }

  private eventNamed(name: string) {
    // Looks up `logEvent` at the time of the call, so the named events take the same way through
    // masking and `report`.
    return (params: EventParams) => this.logEvent(name, params);
  }

  private async report(call: (analytics: FirebaseAnalytics) => Promise<void>): Promise<void> {
    if (!this.firebase.hasKeys) return;
    await this.loaded;
    await this.send(call);
  }

  private async send(call: (analytics: FirebaseAnalytics) => Promise<void>): Promise<void> {
    try {
      // `analytics` is read inside the `try`, so an error thrown by reading it ends as a warning
      // as well.
      await call(this.firebase.analytics);
    } catch (error) {
      console.warn('[LOG - ERROR]', error);
    }
  }
}

/**
 * Null and undefined become empty text, while 0 stays "0".
 */
const asText = (value: unknown) => String(value ?? '');

/**
 * An empty name is still a string and is taken before the code; the filter on the legs then drops
 * that leg.
 */
const nameOrCode = (name: unknown, code?: string) => (typeof name === 'string' ? name : code);

/** "Flight Search" with the tool "check_loads" is "Flight Check Loads Search". */
function toolTitle(title: string, toolKey: string): string {
  // Words after the second are lost. With a title of one word `second` is undefined, and
  // `filter(Boolean)` removes it before the join.
  const [first, second] = title.split(' ');
  const tool = toolKey === 'cobus' ? 'cobus_admin' : toolKey;
  const words = tool.split('_').map((word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase());
  return [first, ...words, second].filter(Boolean).join(' ');
}
