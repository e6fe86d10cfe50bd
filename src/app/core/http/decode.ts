/** What is percent-encoded wrongly stays as it is: advertisers write "50%off". */
export function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
