import { PathLocationStrategy, PlatformLocation } from '@angular/common';
import { inject, Injectable } from '@angular/core';

const secrets = '(?:token|h|verification_code|code|cc)';
const inPath = new RegExp(`;${secrets}=[^;/?#]*`, 'g');
const inQuery = new RegExp(`(?<=[?&])${secrets}=[^&#]*&?`, 'g');
const emptyEnd = /[?&](?=#|$)/;

/**
 * What proves something in an address, like the token of a mailed link, or pays, like the code of a gift card, is for the
 * page that it opens. The address bar and the browser's history never get it from the app, and lose it at once when the
 * browser itself has loaded it.
 */
@Injectable()
export class PrivateLocation extends PathLocationStrategy {
  /** The address of the start as it was, until the router has gone there. */
  private loaded?: string;

  constructor() {
    super(inject(PlatformLocation));
    const address = this.path(true);
    // No page begins like this, and browsers take it for another host. Brackets are part of a name, like that of a hotel;
    // to the router they would open another outlet, and hide what follows them.
    const loaded = address.startsWith('//') ? '/' : address.replaceAll('(', '%28').replaceAll(')', '%29');
    this.replaceState(this.getState(), '', loaded, '');
    this.loaded = loaded;
  }

  override path(includeHash?: boolean): string {
    return this.loaded ?? super.path(includeHash);
  }

  override pushState(state: unknown, title: string, url: string, query: string): void {
    super.pushState(state, title, this.strip(url), query);
  }

  override replaceState(state: unknown, title: string, url: string, query: string): void {
    super.replaceState(state, title, this.strip(url), query);
  }

  private strip(url: string): string {
    this.loaded = undefined;
    return url.replace(inPath, '').replace(inQuery, '').replace(emptyEnd, '');
  }
}
