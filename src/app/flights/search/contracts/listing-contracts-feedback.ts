/*
 * Turns the wish for another airline, with the member, the phone and the app's version, into the
 * body that the feedback request sends.
 */
import dayjs from 'dayjs';
import { DeviceInfo } from '@app/core/phone/device-info.service';
import { User } from '@app/core/store/auth/session.model';
import { Feedback } from '@app/core/services/feedback.service';

/** The wish to list on more airlines. */
export class ListingContractsFeedback implements Feedback {
  constructor(
    /** Its code; empty for a wish in general. */
    private readonly airlineSelected: string,
    private readonly user: User | null,
    private readonly device: DeviceInfo,
    private readonly appVersion: string,
  ) {}

  /**
   * Without a user, `email`, `id` and `id_members` are undefined, and JSON leaves them out. The
   * date is the phone's local day, month first: 5 March 2024 gives "03-05-2024".
   */
  toJsonRequest() {
    return {
      platform: this.device.platform,
      model: this.device.model,
      version: this.appVersion,
      email: this.user?.account.personalEmail,
      id: this.user?.account.id,
      id_members: this.user?.member.orvo_user_id,
      app_version: this.appVersion,
      date: dayjs().format('MM-DD-YYYY'),
      airline_selected: this.airlineSelected,
      feedback_type: 'listing_contracts',
    };
  }
}
