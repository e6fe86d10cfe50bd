import { Pipe, PipeTransform } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { escapeHtml } from './escape-html';

/**
 * For texts that hold markup. Values that are put into them show as they are, whoever wrote them:
 * `<p [innerHTML]="key | translateHtml: { name }"></p>`
 */
@Pipe({ name: 'translateHtml', pure: false })
export class TranslateHtmlPipe extends TranslatePipe implements PipeTransform {
  override transform(key: string, values: Record<string, string | number> = {}): string {
    const escaped = Object.entries(values).map(([name, value]) => [name, escapeHtml(String(value))]);
    return super.transform(key, Object.fromEntries(escaped));
  }
}
