/** Apart from the first screen, which makes no codes. */
export const loadTotp = () => import('otpauth');

/** RFC 6238: SHA-1, 30 seconds, six digits. Fails when the secret is no base32 text. */
export async function totp(secret: string, timestamp = Date.now()) {
  const { Secret, TOTP } = await loadTotp();
  return new TOTP({ secret: Secret.fromBase32(secret), digits: 6 }).generate({ timestamp });
}
