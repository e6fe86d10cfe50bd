import { environment } from '@app/core/settings/environment';

/** What the registration is told of a code: it came with a shared link. */
const SHARED_LINK = 3;

/** Opens the registration for whoever a member invites, and names the member there. */
export function invitationLink(name: string, code: string): string {
  // Whoever reads links takes a ";" for the begin of parameters, also where it is encoded.
  const path = `/join/${encodeURIComponent(name.replace(/[ ;]/g, '_'))}/`;
  return `${environment.basicUrl}${path}?invite_code=${encodeURIComponent(code)}&c=${SHARED_LINK}&s=1`;
}
