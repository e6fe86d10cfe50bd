/*
 * Joins the routes of the profile feature with the state they work on. Handlers reach that state
 * through world.profile, so what one request stores here is there for the next, for as long as the
 * instance lives.
 */
import type { Account } from '../account/account.ts';
import type { Feature } from '../feature.ts';
import { ChatDesk } from './chat-desk.ts';
import { memberPictures } from './member-pictures.routes.ts';
import { MemberPictures } from './member-pictures.ts';
import { notifications } from './notifications.routes.ts';
import { preferences } from './preferences.routes.ts';
import { profile } from './profile.routes.ts';
import { Subscriptions } from './subscriptions.ts';
import { supportChat } from './support-chat.routes.ts';
import { travelerAccess } from './traveler-access.routes.ts';
import { travelers } from './travelers.routes.ts';
import { Travelers } from './travelers.ts';

/** What members change about themselves, and about those who travel on their benefits. */
export class Profile implements Feature {
  /**
   * Each entry is a function that is given the api and registers its own paths.
   */
  readonly routes = [
    memberPictures,
    notifications,
    preferences,
    profile,
    supportChat,
    travelerAccess,
    travelers,
  ];
  readonly chatDesk = new ChatDesk();
  /**
   * Gives out upload keys and holds the pictures, so both must come from this one instance.
   */
  readonly pictures = new MemberPictures();
  readonly subscriptions = new Subscriptions();
  readonly travelers: Travelers;
  /** Which pushes a device wants, by its id. */
  readonly notificationSettings = new Map<string, Record<string, boolean>>();

  /**
   * Travelers are built here and not beside their field, because they need the account's members;
   * the other parts need nothing.
   */
  constructor({ members }: Account) {
    this.travelers = new Travelers(members);
  }
}
