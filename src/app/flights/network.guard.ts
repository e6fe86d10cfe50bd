import { inject, Injectable } from '@angular/core';
import { CanActivate } from '@angular/router';
import { NetworkStatusService } from '@app/core/phone/network-status.service';

/** In front of the pages that are nothing without a network. The member stays where they are. */
@Injectable({ providedIn: 'root' })
export class NetworkGuard implements CanActivate {
  private readonly network = inject(NetworkStatusService);

  canActivate(): boolean {
    return this.network.online;
  }
}
