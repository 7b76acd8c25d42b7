/** "(514) 555‑0123" with characters that do not break over lines; anything but a North American number stays as it is. */
export function formatPhoneNumber<Phone extends string | number>(phone: Phone): Phone | string {
  const digits = String(phone).replace(/[^\d+]/g, "");
  // Behind a plus stands the code of a country: ten digits may be a number in Norway.
  const [, area, exchange, line] = /^(?:\+?1)?(\d{3})(\d{3})(\d{4})$/.exec(digits) ?? [];
  return area ? `(${area})\u00a0${exchange}\u2011${line}` : phone;
}
