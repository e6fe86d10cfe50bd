/** Whose accounts a member can log in with. */
export enum SocialPlatform {
  GOOGLE = 'Google',
  FACEBOOK = 'Facebook',
  APPLE = 'Apple',
}

/** Stands among the member's feature names while an account of the platform is linked. */
export enum SocialLinkedFlag {
  GOOGLE = 'google_linked',
  FACEBOOK = 'facebook_linked',
  APPLE = 'apple_linked',
}

export const linkedFlagOf = (platform: string) =>
  SocialLinkedFlag[platform.toUpperCase() as keyof typeof SocialLinkedFlag];
