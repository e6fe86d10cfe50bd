import { Pipe, PipeTransform } from '@angular/core';

/** "mary ann McKay" becomes "Mary Ann McKay". */
@Pipe({ name: 'capitalLetter' })
export class CapitalLetterPipe implements PipeTransform {
  transform(text: string | null | undefined): string {
    return (text ?? '')
      .replace(/^ +/, '')
      .split(' ')
      .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
      .join(' ');
  }
}
