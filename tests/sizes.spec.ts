import { firstVisits } from "./firstVisits";
import { expect, test } from "./fixtures";
import { measureVisit } from "./measureVisit";

for (const visit of firstVisits) {
  const { name, person, limit } = visit;
  test(`a first visit of the ${name} stays light`, async ({ openAs, page }) => {
    if (person) await openAs(person, "/robots.txt");
    const { kilobytes } = await measureVisit(page, visit);
    expect(kilobytes, `${kilobytes} kB of script, style and fonts`).toBeLessThanOrEqual(limit);
  });
}
