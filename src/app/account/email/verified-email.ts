import { Injectable } from '@angular/core';
import { sessionEnds } from '@app/core/store/persistence/logout-reset';

/**
 * The address that the link of a mail has just proved to be the member's. The page that had asked for it takes it
 * from here and from nowhere else: an address in a route could come from anyone.
 */
@Injectable({ providedIn: 'root' })
export class VerifiedEmail {
  private address?: string;

  constructor() {
    sessionEnds().subscribe(() => this.take());
  }

  keep(address: string): void {
    this.address = address;
  }

  /** Once: whoever takes it uses it. */
  take(): string | undefined {
    const { address } = this;
    this.address = undefined;
    return address;
  }
}
