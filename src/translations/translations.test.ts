/*
 * Guards the English and French texts against drifting apart. Both languages are flattened once,
 * at load, into maps from keys such as `login:form.title` to their text, and most checks compare
 * these maps. Others read through i18next itself, to see plurals, the fallback to English and
 * missing values at work, or search the source code for pages that use the orders' texts. The
 * staff's texts are imported for their effect: without them the maps would lack those namespaces
 * and their checks would find nothing.
 */
import { createInstance, type ResourceKey } from "i18next";
import { describe, expect, test } from "vitest";
import { contactDetails } from "./contactDetails";
import "./staffTexts";
import { namespaces, translationResources } from "./translationResources";

/**
 * Flattening reads each namespace, so all registered JSON is parsed here and a malformed file
 * stops the whole run.
 */
const english = new Map(listTexts(translationResources.en));
const french = new Map(listTexts(translationResources.fr));

/** Shown in English in both languages. */
const withoutFrench = ["adminOrders:invoice.form.indicateAdjustment"];
const deliberatelyEmpty = ["getStarted:form.fields.heard_about.placeholder"];

describe("the texts", () => {
  test("have the same keys in the same order in both languages", () => {
    // Comparing arrays compares order too. The exceptions are taken off the English side only, so
    // one that gains a French text fails until it leaves `withoutFrench`.
    expect([...french.keys()]).toEqual([...english.keys()].filter((key) => !withoutFrench.includes(key)));
  });

  test("are written out", () => {
    const empty = [...english, ...french].filter(([, text]) => text.trim() === "").map(([key]) => key);
    // The list has to match exactly: a new blank text fails, and so does a listed key that has
    // been filled in both languages.
    expect([...new Set(empty)]).toEqual(deliberatelyEmpty);
  });

  test("take the same values in both languages, and the French ones keep every tag", () => {
    const differing = [...french].filter(([key, text]) => {
      const original = english.get(key) ?? "";
      const values = (candidate: string) => [...new Set(candidate.match(/{{.*?}}/g))].sort().join();
      // Only the start of a tag is compared, `<a` or `</a`, so attributes may differ, and French
      // may have tags that English lacks. The values above are made unique and sorted, so their
      // order and repetition do not matter.
      const tags = original.match(/<\/?\w+/g) ?? [];
      return values(text) !== values(original) || !tags.every((tag) => text.includes(tag));
    });
    expect(differing).toEqual([]);
  });

  test("never let a French line begin with a punctuation mark", () => {
    // A plain space lets the line break before the mark, or after an opening guillemet; a
    // non-breaking one does not match. `Quoi ?` with a plain space fails, while the colon of ` :)`
    // is let through.
    expect([...french].filter(([, text]) => / [?!;»]| :(?!\))|« /.test(text))).toEqual([]);
  });
});

test("what shows patients staff's words about orders brings them along", () => {
  const code = import.meta.glob<string>("../{app,core,domain,kit,patient}/**/*.{ts,tsx}", {
    eager: true,
    query: "?raw",
    import: "default",
  });
  const users = Object.entries(code).filter(
    ([path, text]) => /"adminOrders"|adminOrders:/.test(text) && !/gallery|generated/.test(path),
  );
  // Only the import by its alias counts: a file that reaches the module by a relative path is
  // reported.
  expect(users.filter(([, text]) => !text.includes('"@/translations/orderTexts"')).map(([path]) => path)).toEqual([]);
  // Keeps the test from passing when a moved folder or a renamed namespace leaves nothing to
  // search.
  expect(users.length).toBeGreaterThan(0);
});

// French treats 0 as singular and English as plural, hence `0 envoi` beside `0 shipments`.
test.each([
  ["en", "adminReports:dailyShipments.shipments", { count: 0 }, "0 shipments"],
  ["en", "adminReports:dailyShipments.shipments", { count: 1 }, "1 shipment"],
  ["fr", "adminReports:dailyShipments.shipments", { count: 0 }, "0 envoi"],
  ["fr", "adminReports:dailyShipments.shipments", { count: 2 }, "2 envois"],
  ["fr", "adminOrders:invoice.form.indicateAdjustment", {}, "Indicate an adjustment"],
  ["fr", "adminFaxes:aiAssignation:label", {}, "Auto Assignation"],
  ["fr", "getStarted:form.fields.heard_about.placeholder", {}, ""],
  ["fr", "common:footer.links.privacyPolicy.href", {}, "https://www.orpix.example/privacy-policy?lang=fr"],
])("%s reads %s with %o as %j", async (language, key, values, text) => {
  const { t } = await openTexts(language);
  // With the key as default, a missing text reads as its key and cannot pass for the deliberately
  // empty one.
  expect(t(key, { ...values, defaultValue: key })).toBe(text);
});

/** Whoever reads one of these for its neighbour takes a pill at the wrong hour, or agrees to something else. */
test.each([
  [/schedule\.BREAKFAST$/, /^breakfast$/i, /^déjeuner$/i],
  [/schedule\.LUNCH$/, /^lunch$/i, /^dîner$/i],
  [/schedule\.DINNER$/, /^dinner$/i, /^souper$/i],
  [/schedule\.EVENING$/, /^evening$/i, /^soir/i],
  [/(28_DAYS|F28|every4Weeks)$/, /^(every )?4 weeks/i, /^(toutes les )?4 semaines/i],
  [/(56_DAYS|F56|every8Weeks)$/, /^(every )?8 weeks/i, /^(toutes les )?8 semaines/i],
  [/(84_DAYS|F84|every12Weeks)$/, /^(every )?12 weeks/i, /^(toutes les )?12 semaines/i],
  [/packaging\.BOTTLE$/, /^bottle$/i, /^bouteille$/i],
  [/packaging\.DISPILL$/, /^dispill$/i, /^pilulier$/i],
  [/packaging\.DOSE$/, /^packs$/i, /^dose$/i],
  [/drugForm\.capsule\./, /capsule/, /capsule/],
  [/drugForm\.tablet\./, /tablet/, /comprimé/],
  [/(close_person_access\.title|ForClosePersonAccess)$/, /relative|close person/, /proche/],
  [/(generic_medications\.title|ToReceiveGenericMedications)$/, /generic/, /générique/],
  [/(other_professionals\.(title|label)|ToShareWithOtherProfessionals)$/, /shar(e|ing)/i, /partage/i],
  [/hasConsentedToAutomaticPayments$/, /paid automatically/, /paiements passent automatiquement/],
  [/hasConsentedToPharmacyTransfer$/, /transfer/, /transfert/],
  [/[.:]yes$/, /^yes/i, /^oui/i],
  [/[.:]no$/, /^no\b/i, /^non\b/i],
  [/\.female$/i, /^f/i, /^f/i],
  [/\.male$/i, /^m/i, /^[mh]/i],
  [/inLessThan3BusinessDays$/, /^less than 3/i, /^moins de 3/i],
  [/application\.options\.NextOrder$/, /^next/i, /prochaine$/i],
  [/(\.ACCEPTED|consent\.accepted)$/, /^accepted$/i, /^accepté/i],
  [/(\.REFUSED|consent\.refused)$/, /^refused$/i, /^(refusé|non renouvelée)/i],
])("%s means what it says in both languages", (key, inEnglish, inFrench) => {
  // A pattern may find keys in several namespaces, and each of them has to fit. Finding none fails
  // too, so a renamed key does not slip out of the check.
  const texts = [...english].filter(([name]) => key.test(name));
  expect(texts.length).toBeGreaterThan(0);
  for (const [name, text] of texts) {
    expect(text, name).toMatch(inEnglish);
    expect(french.get(name), name).toMatch(inFrench);
  }
});

// The type checker does half of this test: it reports an expected error that does not occur. At
// run time an unknown key comes back without its namespace, and a value not given leaves its
// braces in the text.
test("a misspelt key and a forgotten value do not compile", async () => {
  const { t } = await openTexts("en");
  // @ts-expect-error
  expect(t("common:cancell")).toBe("cancell");
  // @ts-expect-error
  expect(t("common:home.greetingFirstName")).toBe("Hi {{first_name}},");
});

/**
 * Each call makes an instance of its own, so the language of one test does not reach another.
 * English stands in for what French lacks, and the contact details fill their braces without being
 * passed.
 */
async function openTexts(language: string) {
  const i18n = createInstance();
  await i18n.init({
    resources: translationResources,
    ns: namespaces,
    lng: language,
    fallbackLng: "en",
    interpolation: { escapeValue: false, defaultVariables: contactDetails },
  });
  return i18n;
}

function listTexts(namespacesOfLanguage: ResourceKey | undefined): [key: string, text: string][] {
  return Object.entries(namespacesOfLanguage ?? {}).flatMap(([namespace, tree]) => listBranch(tree, `${namespace}:`));
}

/**
 * Walks depth first and keeps the order of the keys, on which the comparison of both languages
 * rests. In `login`, `{ form: { title: "A" } }` gives `login:form.title` with `A`.
 */
function listBranch(tree: ResourceKey, prefix: string): [key: string, text: string][] {
  return Object.entries(tree).flatMap(([name, value]): [string, string][] =>
    typeof value === "string" ? [[prefix + name, value]] : listBranch(value, `${prefix}${name}.`),
  );
}
