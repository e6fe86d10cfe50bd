/*
 * Both functions run inside the page, so they see the storage of the origin it has open. The first
 * collects local storage, session storage and every IndexedDB record as lines of text; the second
 * takes the key and the encrypted bytes out of one record and decrypts them into an object.
 */
import type { Page } from '@playwright/test';

/** Everything that the browser keeps for the app, as one text. */
export const stored = (page: Page) =>
  page.evaluate(async () => {
    const texts = [JSON.stringify(localStorage), JSON.stringify(sessionStorage)];
    for (const { name = '' } of await indexedDB.databases()) {
      const database = await new Promise<IDBDatabase>((resolve) => {
        const opening = indexedDB.open(name);
        opening.onsuccess = () => resolve(opening.result);
      });
      for (const store of database.objectStoreNames) {
        const entries = await new Promise<unknown[]>((resolve) => {
          const reading = database.transaction(store).objectStore(store).getAll();
          reading.onsuccess = () => resolve(reading.result);
        });
        // JSON.stringify writes an ArrayBuffer as {}, which would hide what it holds, so its bytes
        // are decoded as text first.
        const readable = (_name: string, value: unknown) =>
          value instanceof ArrayBuffer ? new TextDecoder().decode(value) : value;
        texts.push(...entries.map((entry) => `secured: ${JSON.stringify(entry, readable)}`));
      }
      database.close();
    }
    return texts.join('\n');
  });

/** What the app has encrypted: only a page of its own can read it. */
export const unsealed = (page: Page) =>
  page.evaluate(async () => {
    const database = await new Promise<IDBDatabase>((resolve) => {
      const opening = indexedDB.open('secure-storage');
      opening.onsuccess = () => resolve(opening.result);
    });
    const { key, iv, data } = await new Promise<{ key: CryptoKey; iv: BufferSource; data: BufferSource }>(
      (resolve) => {
        // Without a record under 'session' the result is undefined, and taking it apart throws.
        const reading = database.transaction('vault').objectStore('vault').get('session');
        reading.onsuccess = () => resolve(reading.result);
      },
    );
    database.close();
    return JSON.parse(
      new TextDecoder().decode(await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, key, data)),
    );
  });
