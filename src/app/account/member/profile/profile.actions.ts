/*
 * Gathers nine groups of actions and hands them on in two ways: each group by its own name, and
 * all of them as members of one object. It creates no action itself, so both ways lead to the same
 * creators, and a reducer or effect matches an action whichever way it was reached.
 */
import * as AllInterestsActions from './all-interests.actions';
import * as ChangePasswordActions from './change-password.actions';
import * as EligibleTravelerActions from './eligible-traveler.actions';
import * as LoyaltyActions from './loyalty.actions';
import * as MemberInterestsActions from './member-interests.actions';
import * as ProfileConfigActions from './profile-config.actions';
import * as ProfileUserActions from './profile-user.actions';
import * as UnlinkEmailActions from './unlink-email.actions';
import * as VirtualGiftCardActions from './virtual-gift-card.actions';

export {
  AllInterestsActions,
  ChangePasswordActions,
  EligibleTravelerActions,
  LoyaltyActions,
  MemberInterestsActions,
  ProfileConfigActions,
  ProfileUserActions,
  UnlinkEmailActions,
  VirtualGiftCardActions,
};

/**
 * Not derived from the export list above, so a new group has to be added to both.
 */
export const ProfileActions = {
  AllInterestsActions,
  ChangePasswordActions,
  EligibleTravelerActions,
  LoyaltyActions,
  MemberInterestsActions,
  ProfileConfigActions,
  ProfileUserActions,
  UnlinkEmailActions,
  VirtualGiftCardActions,
};
