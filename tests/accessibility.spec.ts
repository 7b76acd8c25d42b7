/*
 * Opens pages as visitors, patients and staff and lets axe look for serious and critical faults; a
 * test passes when none are found. Most pages come from the route definitions, so a new route
 * without an id joins by itself if it has the shell or lies under `/admin/`. Others are named by
 * hand or built from rows of the back end. `visits` joins pages to a person and a screen width,
 * `groups` cuts them into tests, and `findFaultsOn` takes one tab through a group, page after
 * page.
 */
import { AxeBuilder } from "@axe-core/playwright";
import type { Page } from "@playwright/test";
import { type RouteDefinition, routeDefinitions } from "@/core/routes/routeDefinitions";
import type { DemoPerson } from "~/local/seed/demoPeople";
import { demoPeople, expect, test } from "./fixtures";

// A colour on its way to another has the contrast of neither. Recording what axe does takes longer than the rest.
test.use({ contextOptions: { reducedMotion: "reduce" }, trace: "off" });

/**
 * A colon marks a parameter, as in `/orders/:id`, and such a path cannot be opened without a
 * value.
 */
const pagesWithoutId = flatten(routeDefinitions).filter(({ paths }) => !paths.en.includes(":"));
const patientPages = pagesWithoutId.filter(({ enableShell }) => enableShell).map(({ paths }) => paths.en);
const staffPages = pagesWithoutId.map(({ paths }) => paths.en).filter((path) => path.startsWith("/admin/"));

/**
 * Opened at 1280 pixels, while the patient's other pages are opened at 375.
 */
const accountPages = patientPages.filter((path) => path.startsWith("/account/"));

const visits: { person?: DemoPerson; width: number; pages: readonly string[] }[] = [
  { width: 375, pages: ["/login", "/forgot-password", "/sign-up", "/price-request"] },
  { person: "patient", width: 375, pages: patientPages.filter((path) => !accountPages.includes(path)) },
  { person: "patient", width: 1280, pages: accountPages },
  { person: "emptyPatient", width: 1280, pages: ["/fr/accueil", "/fr/compte", "/fr/consultations", "/fr/messages"] },
  { person: "droppedPatient", width: 375, pages: ["/fr/accueil"] },
  { person: "staff", width: 1280, pages: staffPages },
  {
    person: "staff",
    width: 1280,
    pages: ["/invoice/3350", "/admin/orders/O-4011", "/admin/clients/demo-patient/medication"],
  },
];

// Each page takes seconds. In small groups they are looked at side by side, and a busy machine has time enough for each.
const groups = visits.flatMap(({ pages, ...visit }) =>
  Array.from({ length: Math.ceil(pages.length / 8) }, (_, group) => ({
    ...visit,
    pages: pages.slice(8 * group, 8 * group + 8),
  })),
);

// Ten pages make two groups, of eight and two, since 10 / 8 is rounded up; an empty list makes no
// group and so no test.
for (const { person, width, pages } of groups) {
  test(`nothing bars the way of ${person ?? "visitors"} on ${pages[0]} and other pages`, async ({ openAs, page }) => {
    await page.setViewportSize({ width, height: 812 });
    // Only a place to start from: the pages to be examined are opened by `findFaultsOn`.
    if (person) await openAs(person, "/robots.txt");
    expect(await findFaultsOn(page, pages)).toEqual([]);
  });
}

test("nothing bars the way on the pages of a single record", async ({ openAs, backEnd, page }) => {
  const [quote] = await backEnd.rows("price_quote", { status: "SENT" });
  const [consultation] = await backEnd.rows("form_consultation", {
    account_uid: demoPeople.patient.uid,
    prescription_status: "NOT_ISSUED",
  });
  await openAs("patient", "/robots.txt");
  // The quote's `path` follows directly, so any separator has to come with it.
  const pages = [`/price-request${quote?.path}`, `/consultations/${consultation?.id}`, "/orders/4008"];
  expect(await findFaultsOn(page, pages)).toEqual([]);
});

async function findFaultsOn(page: Page, paths: readonly string[]) {
  const faults: string[] = [];
  for (const path of paths) {
    await page.goto(path);
    faults.push(...(await findFaults(page)).map((fault) => `${path}: ${fault}`));
  }
  return faults;
}

/**
 * Waits for a heading and then for visible busy marks to go; otherwise axe would judge a page that
 * is still loading.
 */
async function findFaults(page: Page) {
  await page.getByRole("heading").first().waitFor();
  await expect(page.locator("[aria-busy=true]:visible")).toHaveCount(0);
  // The newer way opens a page of its own for each answer, which serves frames that we don't have.
  const { violations } = await new AxeBuilder({ page })
    .options({ resultTypes: ["violations"] })
    .setLegacyMode()
    .analyze();
  // Minor and moderate findings are let through. Each element concerned becomes an entry of its
  // own, with its HTML cut to 200 characters.
  return violations
    .filter(({ impact }) => impact === "serious" || impact === "critical")
    .flatMap(({ help, nodes }) => nodes.map(({ html }) => `${help}: ${html.slice(0, 200)}`));
}

/**
 * A parent comes before its children and stays in the list. Paths are taken as they stand, with
 * nothing joined from the parent.
 */
function flatten(routes: readonly RouteDefinition[]): RouteDefinition[] {
  return routes.flatMap((route) => [route, ...flatten(route.routes ?? [])]);
}
