/*
 * Lowers the whole text, then raises the first character of each word.
 */
import { Pipe, PipeTransform } from '@angular/core';

/** "PORT-AU-PRINCE" becomes "Port-Au-Prince". */
@Pipe({ name: 'ucwords' })
export class UcwordsPipe implements PipeTransform {
  transform(text: string | null | undefined): string {
    // Digits belong to a word, so "3RD" becomes "3rd" and not "3Rd".
    return (text ?? '')
      .toLowerCase()
      .replace(/[\p{L}\p{M}\p{N}_]+/gu, (word) => word.charAt(0).toUpperCase() + word.slice(1));
  }
}
