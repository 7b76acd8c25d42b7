/*
 * Computes a picture of a drug point by point and packs it into a PNG without an image library.
 * Each point's distance from the shape decides how much of the colour and how much of the shaded
 * background it gets.
 */
import { crc32, deflateSync } from "node:zlib";

const size = 180;
const colours = [
  [226, 92, 92],
  [88, 142, 222],
  [240, 180, 72],
  [102, 178, 128],
  [168, 122, 206],
  [236, 236, 228],
];

/** A PNG of a capsule or a tablet whose colours follow from the drug's number. */
export function drawDrugPhoto(number: string, form: "capsule" | "tablet"): Buffer {
  // With 12346 the remainder by 6 is 4, and as the number is even, a capsule gets the pale last
  // colour as its right half. An odd number gives one colour throughout.
  const value = Number(number.replace(/\D/g, "")) || 0;
  const left = colours[value % colours.length]!;
  const right = form === "tablet" || value % 2 ? left : colours[5]!;
  const half = form === "tablet" ? 0 : 34;
  // Each row has one byte more than its pixels need: PNG's filter type, left at 0 for none.
  const rows = Buffer.alloc(size * (size * 3 + 1));
  for (let y = 0; y < size; y += 1) {
    for (let x = 0; x < size; x += 1) {
      // Turned by an eighth, a capsule is all points near a line, a tablet all points near its middle.
      const along = (x - size / 2 + (y - size / 2)) / Math.SQRT2;
      const across = (y - size / 2 - (x - size / 2)) / Math.SQRT2;
      const distance = Math.hypot(Math.max(Math.abs(along) - half, 0), across);
      const radius = half ? 33 : 50;
      // Falls from 1 to 0 over the last pixel before the edge, which keeps the outline smooth.
      const cover = Math.min(Math.max(radius - distance, 0), 1);
      const light = 1.08 - 0.3 * (distance / radius) ** 2 - (across > 0 ? 0.08 * (across / radius) : 0);
      const shadow = 255 - 26 * Math.max(0, 1 - Math.abs(distance - radius) / 16);
      const colour = along < 0 ? left : right;
      const offset = y * (size * 3 + 1) + 1 + x * 3;
      for (const [index, channel] of colour.entries()) {
        rows[offset + index] = Math.min(255, cover * channel * light + (1 - cover) * shadow);
      }
    }
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(size, 0);
  header.writeUInt32BE(size, 4);
  // Eight bits per channel, colour type 2 for RGB, and no interlacing.
  header.set([8, 2, 0, 0, 0], 8);
  return Buffer.concat([
    Buffer.from("89504e470d0a1a0a", "hex"),
    chunk("IHDR", header),
    chunk("IDAT", deflateSync(rows)),
    chunk("IEND", Buffer.alloc(0)),
  ]);
}

function chunk(type: string, data: Buffer) {
  const content = Buffer.concat([Buffer.from(type, "latin1"), data]);
  const length = Buffer.alloc(4);
  length.writeUInt32BE(data.length);
  const check = Buffer.alloc(4);
  // The checksum covers the type and the data, but not the length.
  check.writeUInt32BE(crc32(content));
  return Buffer.concat([length, content, check]);
}
