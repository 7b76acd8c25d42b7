/*
 * Adds forty price requests, one a day going back from yesterday, each for one to three different
 * drugs. Every third one belongs to a patient of the crowd and the others to visitors known only
 * by an email address. The status comes from a repeating list and decides whether price lines
 * follow; these refer to the request by its id, and a generic refers to its brand's line.
 */
import type { Patient } from "./addPatient";
import { moment } from "./days";
import type { Seeds } from "./Seeds";
import type { Supplies } from "./Supplies";

/**
 * Repeated entries make a status more frequent: the forty requests hold twelve PENDING, twelve
 * SENT, six IN_PROGRESS, five DROP and five NEW.
 */
const statuses = ["PENDING", "PENDING", "IN_PROGRESS", "SENT", "SENT", "DROP", "NEW"];

/** Requests for prices in every state; those that staff have worked on have lines, a generic under its brand. */
export function addPriceQuotes(seeds: Seeds, { drugs }: Supplies, crowd: Patient[]) {
  const { random } = seeds;
  for (let index = 0; index < 40; index += 1) {
    const status = statuses[index % statuses.length]!;
    const patient = index % 3 === 0 ? random.pick(crowd) : undefined;
    const created_at = moment(-1 - index);
    const wanted = random.some(drugs, 1 + random.below(3));
    const quote = seeds.add("price_quote", {
      email: patient?.email ?? `visitor${index}@example.com`,
      patient_uid: patient?.uid ?? null,
      language: index % 2 === 0 ? "fr" : "en",
      has_accepted_terms_and_conditions: true,
      has_private_insurance: random.pick([true, false, null]),
      quote_items: wanted.map(({ isOverTheCounter: _, dosage: __, quantity, ...drug }) => ({
        drug: { label: drug.name, value: drug },
        quantity_per_month: String(quantity),
      })),
      note: status === "SENT" ? "Le générique coûte moins cher et agit de la même façon." : null,
      status,
      created_at,
    });
    if (!["IN_PROGRESS", "SENT"].includes(status)) continue;
    for (const drug of wanted) {
      const addLine = (name: string, amount: number, is_generic_of_id: number | null) =>
        seeds.add("price_quote_line_item", {
          price_quote_id: quote.id,
          drug_id: drug.id,
          din: drug.number,
          name,
          strength: drug.strength,
          form: "TABLET",
          ingredient: name.toUpperCase(),
          duration_in_months: 3,
          quantity: drug.quantity * 3,
          total_amount: amount,
          is_generic_of_id,
          created_at,
        });
      // A drug named "Sertraline 100 mg" with the strength "100 mg" leaves "Sertraline", as the
      // line holds the strength in its own column.
      const name = drug.name.replace(drug.strength, "").trim();
      const amount = 3000 + random.below(9000);
      // The brand goes first because the generic needs its id. About half of the brands get a
      // generic, at 60 percent of the price: 5000 gives 3000.
      const brand = addLine(name, amount, null);
      if (random.chance(0.5)) addLine(`${name} (générique)`, Math.round(amount * 0.6), brand.id);
    }
  }
}
