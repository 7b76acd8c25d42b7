/** The address that calls a number; ten digits alone are a North American one. */
export function getPhoneLink(phone: string): string {
  const digits = phone.replace(/\D/g, "");
  if (phone.trim().startsWith("+")) return `tel:+${digits}`;
  return /^1?\d{10}$/.test(digits) ? `tel:+1${digits.slice(-10)}` : `tel:${digits}`;
}
