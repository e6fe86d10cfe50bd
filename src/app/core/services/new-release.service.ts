import { Injectable } from '@angular/core';

/** Part of the app could not be fetched. Browsers word it differently, but all speak of the import or of its type. */
export const isLost = (error: unknown): boolean =>
  error instanceof TypeError && /import|MIME/i.test(error.message);

const nameOfMain = /^main[\w-]*\.js$/;
const PATIENCE = 5000;

/**
 * A release replaces the files of the web page under its open tabs. What a tab has not fetched by then is gone: only a
 * reload brings it, from the new release.
 */
@Injectable({ providedIn: 'root' })
export class NewReleaseService {
  /** Whether the host has another release than the one that runs here. Without a network nobody knows of any. */
  async isThere(): Promise<boolean> {
    const own = mainOf(document);
    try {
      const answer = await fetch(document.baseURI, {
        cache: 'no-store',
        signal: AbortSignal.timeout(PATIENCE),
      });
      const newest = mainOf(new DOMParser().parseFromString(await answer.text(), 'text/html'));
      return !!newest && newest !== own;
    } catch {
      return false;
    }
  }
}

/** Its name changes with anything in the app. */
const mainOf = (page: Document) =>
  [...page.scripts].map((script) => script.getAttribute('src') ?? '').find((name) => nameOfMain.test(name));
