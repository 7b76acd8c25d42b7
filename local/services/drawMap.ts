/** A picture in the place of the static map: streets, a pin, and the address it stands for. */
export function drawMap(center: string, size: string): string {
  const [width = 500, height = 119] = size.split("x").map(Number);
  // The streets follow from the address alone, so the same address gives the same picture each
  // time. "A" gives 7 * 31 + 65 = 282.
  const seed = [...center].reduce((total, letter) => (total * 31 + letter.charCodeAt(0)) % 997, 7);
  const streets = Array.from({ length: 9 }, (_, index) => {
    // With seed 282 the first street gets 846 % 80 = 46. Odd streets run down the picture, even
    // ones across.
    const offset = (seed * (index + 3)) % 80;
    return index % 2
      ? `M${index * 65 + offset} -10 L${index * 65 - offset} ${height + 10}`
      : `M-10 ${index * 18 + offset / 4} L${width + 10} ${index * 18 - offset / 4}`;
  });
  // The address goes into markup, so characters with a meaning there become numeric references.
  const label = center.replace(/[&<>"]/g, (letter) => `&#${letter.charCodeAt(0)};`);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width * 2}" height="${height * 2}">
  <title>${label}</title>
  <rect width="100%" height="100%" fill="#e8eef2"/>
  <path d="${streets.join(" ")}" stroke="#fff" stroke-width="7" fill="none"/>
  <path d="M${width / 2} ${height / 2} c-18 -22 -14 -38 0 -38 s18 16 0 38" fill="#186aff"/>
  <circle cx="${width / 2}" cy="${height / 2 - 25}" r="5" fill="#fff"/>
</svg>`;
}
