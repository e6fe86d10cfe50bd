/** Names without case and underscores: `repeat_password`, `newPassword`, `cc_number`. */
const secretNames =
  /^(h|pin|userpin)$|passport|(password|passwordconfirmation|token|jwt|hash|recaptcha|verificationcode|securitycode|ccv|cvv|cardnumber|ccnumber|originalnumber)$/;
const secretsInAddresses = /(token=|[?&;](?:h|code|verification_code|pin)=|reset_passwords\/)[^&;\s"]+/gi;
/** As an API may quote them when it refuses a card: in one piece, or in the groups of the card. */
const cardNumbers = /\b(\d{14,19}|\d{4}([ -]\d{4}){3}|\d{4}[ -]\d{6}[ -]\d{5}|\d{5}[ -]\d{4}[ -]\d{5,7})\b/g;

/** What did not change is the same object as before, and need not be gone through again. */
const maskedCopies = new WeakMap<object, object>();

/** A copy that logs and outside services may have: passwords, tokens, codes, passports and card numbers read "***". */
export function masked(value: unknown): unknown {
  if (typeof value === 'string') {
    return value.replace(secretsInAddresses, '$1***').replace(cardNumbers, '***');
  }
  if (!value || typeof value !== 'object' || value instanceof Date) return value;
  let copy = maskedCopies.get(value) as Record<string, unknown> | undefined;
  if (!copy) {
    copy = (Array.isArray(value) ? [] : {}) as Record<string, unknown>;
    maskedCopies.set(value, copy);
    for (const [name, field] of Object.entries(value)) {
      const isSecret = secretNames.test(name.replaceAll('_', '').toLowerCase());
      copy[name] = isSecret && /string|number/.test(typeof field) && field !== '' ? '***' : masked(field);
    }
  }
  return copy;
}
