/*
 * Builds the JSON body of a feedback from the answers, the session and the phone.
 */
import dayjs from 'dayjs';
import { DeviceInfo } from '@app/core/phone/device-info.service';
import { INVITED_MEMBERS_AIRLINE_CODE } from '@app/core/settings/constants.service';
import { User } from '@app/core/store/auth/session.model';
import { Feedback, FeedbackJson } from '@app/core/services/feedback.service';

interface Answers {
  stars: number;
  comments: string;
  areasToImprove: string[];
}

/** What a member says about the app, with what helps to understand it. */
export class AppFeedback implements Feedback {
  constructor(
    private readonly answers: Answers,
    private readonly user: User | null,
    private readonly device: DeviceInfo,
    private readonly appVersion: string,
  ) {}

  /**
   * `version` is that of the phone's system, while the app's own goes out as `app_version`. The
   * date is the local day at the time of this call, not of the construction.
   */
  toJsonRequest(): FeedbackJson {
    const { stars, comments, areasToImprove } = this.answers;
    const { platform, model, osVersion } = this.device;
    // Without a session the fields taken from here are undefined, and JSON leaves them out.
    const account = this.user?.account;
    return {
      platform,
      model,
      version: osVersion,
      stars,
      comments,
      email: account?.personalEmail,
      id: account?.id,
      id_members: account?.idMembers,
      app_version: this.appVersion,
      date: dayjs().format('MM-DD-YYYY'),
      user_type: this.userType(),
      airline_code: account?.airlineCode,
      areas_to_improve: areasToImprove.join(),
    };
  }

  /**
   * The partner flag is looked at first, so it wins over the airline code of invited members. A
   * missing session gives "NON PARTNER".
   */
  private userType(): string {
    if (this.user?.is_partner) return 'PARTNER';
    return this.user?.member.airline_code === INVITED_MEMBERS_AIRLINE_CODE ? 'IAF' : 'NON PARTNER';
  }
}
