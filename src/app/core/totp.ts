/** Loaded on demand: the first screen needs no codes. */
export const loadTotp = () => import('otpauth');

/** RFC 6238: SHA-1, 30 seconds, six digits. Fails if the secret is not Base32. */
export async function totp(secret: string, timestamp = Date.now()) {
  const { Secret, TOTP } = await loadTotp();
  return new TOTP({ secret: Secret.fromBase32(secret), digits: 6 }).generate({ timestamp });
}
