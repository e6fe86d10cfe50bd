/** The API has no code for it, and may go on after the first sentence. */
export function isEmailTaken(refusal?: { error?: string } | null): boolean {
  return refusal?.error?.split('.')[0] === 'The email has already been registered';
}
