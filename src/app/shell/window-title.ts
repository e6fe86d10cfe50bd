import { effect, Injectable, signal } from '@angular/core';
import { RouterStateSnapshot, TitleStrategy } from '@angular/router';
import { translate } from '@ngx-translate/core';

/** Names the window after its page. The `title` of a route is the key of a text. */
@Injectable()
export class WindowTitle extends TitleStrategy {
  private readonly key = signal('');
  private readonly pageName = translate(this.key);

  constructor() {
    super();
    effect(() => (document.title = this.key() ? `${this.pageName()} - ORVO Travel` : 'ORVO Travel'));
  }

  override updateTitle(page: RouterStateSnapshot): void {
    this.key.set(this.buildTitle(page) ?? '');
  }
}
