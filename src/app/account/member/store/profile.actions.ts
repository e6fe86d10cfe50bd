export * as MemberInterestsActions from './member-interests.actions';
export * as ProfileConfigActions from './profile-config.actions';
export * as ProfileUserActions from './profile-user.actions';
export * as UnlinkEmailActions from './unlink-email.actions';

/** All groups at once: `ProfileActions.ProfileUserActions.getUser()`. */
export * as ProfileActions from './profile.actions';
