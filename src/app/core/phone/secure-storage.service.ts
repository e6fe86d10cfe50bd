/*
 * Keeps texts by name in one of two places, chosen by platform. On a phone a plugin does the work,
 * loaded when it is first needed. On the web `write` encrypts the text and puts the key, the IV
 * and the data into IndexedDB as one record, from which `read` decrypts it. Each web request goes
 * through `inVault`, which gives it a connection and a transaction of its own.
 */
import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

interface SealedText {
  key: CryptoKey;
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
}

/**
 * Keeps short secrets: in the phone's key storage, and on the web encrypted, under a key that the browser
 * uses but never gives away.
 */
@Injectable({ providedIn: 'root' })
export class SecureStorageService {
  private readonly isNative = Capacitor.isNativePlatform();

  async read(name: string): Promise<string | null> {
    if (this.isNative) {
      const { SecureStorage } = await import('@aparajita/capacitor-secure-storage');
      return (await SecureStorage.get(name, false)) as string | null;
    }
    const sealed: SealedText | undefined = await inVault('readonly', (vault) => vault.get(name));
    if (!sealed) return null;
    const { key, iv, data } = sealed;
    return new TextDecoder().decode(await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, key, data));
  }

  async write(name: string, text: string): Promise<void> {
    if (this.isNative) {
      const { KeychainAccess, SecureStorage } = await import('@aparajita/capacitor-secure-storage');
      // A push message may start the app while the phone is locked.
      const access = KeychainAccess.afterFirstUnlockThisDeviceOnly;
      return SecureStorage.set(name, text, false, false, access);
    }
    // AES-GCM must not use the same key and IV twice; here both are new at each write, even under
    // the same name.
    const iv = crypto.getRandomValues(new Uint8Array(12));
    // The `false` makes the key non-extractable: IndexedDB can store the key object, but no script
    // can export its bytes.
    const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
      'encrypt',
      'decrypt',
    ]);
    // Encrypted before the vault is opened, because an IndexedDB transaction ends by itself while
    // other promises are awaited.
    const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(text));
    await inVault('readwrite', (vault) => vault.put({ key, iv, data } satisfies SealedText, name));
  }

  async remove(name: string): Promise<void> {
    if (this.isNative) {
      const { SecureStorage } = await import('@aparajita/capacitor-secure-storage');
      await SecureStorage.remove(name);
    } else {
      await inVault('readwrite', (vault) => vault.delete(name));
    }
  }
}

function inVault<T>(mode: IDBTransactionMode, use: (vault: IDBObjectStore) => IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const opening = indexedDB.open('secure-storage', 1);
    // Runs only where the database doesn't exist yet, and before `onsuccess`, which therefore
    // finds the store.
    opening.onupgradeneeded = () => opening.result.createObjectStore('vault');
    opening.onerror = () => reject(opening.error);
    opening.onsuccess = () => {
      const database = opening.result;
      const transaction = database.transaction('vault', mode);
      const request = use(transaction.objectStore('vault'));
      // Waits for the whole transaction, not just the request, so a write that resolves has been
      // committed. A failed request aborts the transaction and rejects below.
      transaction.oncomplete = () => resolve(request.result);
      transaction.onabort = () => reject(transaction.error);
      // The connection closes only after the transaction above has finished, so this needn't wait
      // for it.
      database.close();
    };
  });
}
