/*
 * Remembers the phones that registered and sends a member's pushes to them through the outbox, one
 * message per phone that can take it.
 */
import type { Message, Outbox } from '../core/outbox.ts';
import type { Member } from './member.ts';

interface Device {
  uuid: string;
  member_id: number;
  model: string;
  status: 'active' | 'disabled';
  registrationId: string | null;
}

/** Phones on which members use the app. */
export class Devices {
  private readonly outbox: Outbox;
  private readonly known = new Map<string, Device>();

  constructor(outbox: Outbox) {
    this.outbox = outbox;
  }

  register(device: Device): void {
    // The uuid is the key, so a phone that registers again replaces its old entry, also when
    // another member now uses it.
    this.known.set(device.uuid, device);
  }

  /** To every phone that the member has registered for pushes. */
  push({ record: { member } }: Member, content: Pick<Message, 'subject' | 'text' | 'code' | 'link'>): void {
    for (const { member_id, status, registrationId, model } of this.known.values()) {
      // A disabled phone, or one without a registration id, is passed over silently.
      if (member_id === member.member_id && status === 'active' && registrationId) {
        this.outbox.send({ kind: 'push', to: `${member.email} (${model})`, ...content });
      }
    }
  }
}
