import type { Page } from "@playwright/test";
import type { DemoPerson } from "~/local/seed/demoPeople";

export interface FirstVisit {
  name: string;
  path: string;
  person?: DemoPerson;
  /** Kilobytes of script, style and fonts that a first visit may bring, as they are sent. */
  limit: number;
  /** The page can be used when this is there. */
  ready: (page: Page) => Promise<unknown>;
}

/** The pages that people open first, with the weight that they may have. */
export const firstVisits: FirstVisit[] = [
  { name: "sign-in page", path: "/login", limit: 265, ready: (page) => page.locator("input").first().waitFor() },
  {
    name: "patient's home",
    path: "/home",
    person: "patient",
    limit: 380,
    ready: (page) => page.getByRole("tab").or(page.getByRole("navigation")).first().waitFor(),
  },
];
