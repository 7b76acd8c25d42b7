/*
 * Builds PDF files by hand as text: the numbered objects are gathered first, then written one
 * after another while their positions are noted for the table at the end. Positions and lengths
 * are counted in characters, which is right only as long as each character becomes one byte. The
 * shipping label reads one shipment from the database and hands its lines over as a single page.
 */
import type { Database } from "../database/database";

/** A PDF with one page for each list of lines; the first line of a page is its heading. */
export function createPdf(...pages: string[][]): Buffer {
  const objects: string[] = [];
  const add = (content: string) => objects.push(content);
  // Objects 1 to 3 are the catalog, the page tree and the font, so page n, counted from 0, is
  // object 4 + 2n and its content 5 + 2n. Two pages give "4 0 R 6 0 R". The calls of add must keep
  // this order.
  const kids = pages.map((_, index) => `${4 + index * 2} 0 R`).join(" ");
  add("<< /Type /Catalog /Pages 2 0 R >>");
  add(`<< /Type /Pages /Count ${pages.length} /Kids [${kids}] >>`);
  add("<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>");
  pages.forEach((lines, index) => {
    const stream = writeLines(lines);
    add(
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 612 792] /Resources << /Font << /F 3 0 R >> >> /Contents ${5 + index * 2} 0 R >>`,
    );
    add(`<< /Length ${stream.length} >>\nstream\n${stream}\nendstream`);
  });

  let text = "%PDF-1.4\n";
  // The offset is taken before the object is appended, so it points at its first byte. Each table
  // entry must be exactly 20 bytes long, hence the padding and the space before the line break.
  const offsets = objects.map((content, index) => {
    const offset = text.length;
    text += `${index + 1} 0 obj\n${content}\nendobj\n`;
    return `${String(offset).padStart(10, "0")} 00000 n \n`;
  });
  // One more than the objects, for the free entry 0 that opens the table.
  const size = objects.length + 1;
  text += `xref\n0 ${size}\n0000000000 65535 f \n${offsets.join("")}trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${text.length}\n%%EOF\n`;
  return Buffer.from(text, "latin1");
}

function writeLines(lines: string[]) {
  const shown = lines.map((line, index) => {
    // Curly apostrophes go first, or the next step would turn them into question marks. Brackets
    // and backslashes are escaped because brackets delimit a PDF string.
    const escaped = line
      .replace(/[’‘]/g, "'")
      .replace(/[^\x20-\xff]/g, "?")
      .replace(/[\\()]/g, "\\$&");
    // Each move is relative to the line before: the heading stands at 710, the next lines at 676
    // and 656.
    return `/F ${index === 0 ? 22 : 12} Tf (${escaped}) Tj ${index === 0 ? "0 -34" : "0 -20"} Td`;
  });
  return `BT 56 710 Td ${shown.join("\n")} ET`;
}

/** The label that a carrier gives for a parcel; undefined for an unknown shipment. */
export async function createShippingLabel(query: Database["query"], shipmentId: number) {
  const [shipment] = await query<Record<string, string | null>>(
    `select shipment.provider, shipment.tracking_number, shipment.order_id::text as "order",
       coalesce(address.contact_name, concat_ws(' ', patient.first_name, patient.last_name)) as name,
       coalesce(locker.address_line1, address.address_line1) as street, address.address_line2 as unit,
       concat_ws(' ', coalesce(locker.locality, address.locality), coalesce(locker.region, address.region),
         coalesce(locker.postcode, address.postcode)) as city
     from shipment
     join "order" on "order".id = shipment.order_id
     join patient on patient.uid = "order".patient_uid
     left join locker on locker.id = "order".locker_id
     left join address on address.id = coalesce("order".address_id, patient.default_address_id)
     where shipment.id = $1 and shipment.deleted_at is null`,
    [shipmentId],
  );
  if (!shipment) return undefined;
  const { provider, tracking_number, order, name, street, unit, city } = shipment;
  return createPdf([
    `${provider?.replaceAll("_", " ")}`,
    `Tracking number: ${tracking_number ?? "not yet known"}`,
    `Order: O-${order}`,
    "",
    ...[name, street, unit, city].filter((line) => line != null && line !== "").map(String),
  ]);
}
