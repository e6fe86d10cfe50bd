import { initializeApp } from 'firebase/app';
import { indexedDBLocalPersistence, initializeAuth, signInAnonymously as signIn } from 'firebase/auth';
import { fetchAndActivate, getAll, getRemoteConfig } from 'firebase/remote-config';
import { environment } from '@app/core/settings/environment';

const app = initializeApp(environment.firebaseConfig);

export async function signInAnonymously(): Promise<void> {
  // `getAuth` would also load what sign-in in a pop-up needs, and that hangs in the web view of iOS.
  await signIn(initializeAuth(app, { persistence: indexedDBLocalPersistence }));
}

export async function remoteValues(): Promise<Record<string, string>> {
  const client = getRemoteConfig(app);
  await fetchAndActivate(client);
  return Object.fromEntries(Object.entries(getAll(client)).map(([key, value]) => [key, value.asString()]));
}
