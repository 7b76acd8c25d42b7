/*
 * Holds the app's addresses as one table and derives from it the union of route names. Each entry
 * pairs a name with one pattern per language, in the syntax that compilePath reads, and may hold
 * further entries below it. The literal types of the table carry over into NamesOf, which walks
 * the nesting and yields RouteName; the hook useLocalizedRoutes takes such a name for its lookups.
 * A route added to the table or taken out of it changes that type by itself, so a call with a name
 * that has gone no longer compiles.
 */
import type { Language } from "../translation/language";

/**
 * The shape that the satisfies clause at the end of the table checks each entry against. It checks
 * without replacing the entry's own type: a missing language or a misspelt field fails to compile,
 * while the names stay literal for NamesOf. Both flags may be left out, as the entries under
 * "admin" do; they then read as undefined, which counts as false in a condition.
 */
export interface RouteDefinition {
  /**
   * Has to be unique in the whole table, nested entries included, since a lookup by name is given
   * nothing else but the language. The compiler does not see a duplicate: two entries of the same
   * name merge into one member of RouteName. Renaming a route breaks the callers that use the old
   * name at compile time and leaves its addresses as they are.
   */
  name: string;
  /**
   * One full pattern per language. Parameters bear the same names in each, so that values read
   * from one address can fill the other: "/orders/:id" reads id "12" from "/orders/12", and
   * fillPath turns "/fr/commandes/:id" into "/fr/commandes/12" with it. Letters outside ASCII may
   * stand as they are, because compilePath accepts both forms: the "’" in
   * "langue-de-l’application" also matches as "%E2%80%99".
   */
  paths: Record<Language, string>;
  /**
   * Readonly because the const assertion turns each nested list into a readonly tuple, which a
   * mutable array type would refuse. A child writes out its whole address and sets its own flags,
   * so it can move to another parent without a new address: "public-insurance-by-id" sits under
   * "insurances", yet its path starts with "/account/public-insurance". Nesting does not keep
   * patterns apart either: "/orders/automatic-renewals" also fits "/orders/:id", with
   * "automatic-renewals" as the id, so a lookup by address has to choose between the two.
   */
  routes?: readonly RouteDefinition[];
  /** The page belongs to the patient's tabbed shell. */
  enableShell?: boolean;
  /** A tab's top page: going to it from the shell replaces the page stack. */
  isRootPage?: boolean;
}

/**
 * Every route by name, with its address in each language. Links in e-mails, bookmarks and short links point at these
 * addresses, so none may change. Nesting only groups the table: a child's path need not extend its parent's.
 */
export const routeDefinitions = [
  { name: "action", paths: inBoth("/action") },
  { name: "short-url", paths: inBoth("/s/:hash"), enableShell: true, isRootPage: true },
  { name: "leomed-form", paths: { en: "/form", fr: "/fr/formulaire" } },
  { name: "form-by-id", paths: { en: "/form/:id", fr: "/fr/formulaire/:id" } },
  {
    name: "price-quote",
    paths: { en: "/price-request", fr: "/fr/demande-de-prix" },
    routes: [
      { name: "price-quote-by-id", paths: { en: "/price-request/:id/:hash", fr: "/fr/demande-de-prix/:id/:hash" } },
    ],
  },
  { name: "landing", paths: { en: "/en", fr: "/fr" } },
  { name: "redirection", paths: { en: "/redirection", fr: "/fr/redirection" } },
  { name: "login", paths: { en: "/login", fr: "/fr/connexion" } },
  { name: "logout", paths: { en: "/logout", fr: "/fr/deconnexion" } },
  {
    name: "sign-up",
    paths: { en: "/sign-up", fr: "/fr/inscription" },
    routes: [{ name: "verification", paths: { en: "/sign-up/verification", fr: "/fr/inscription/validation" } }],
  },
  { name: "forgot-password", paths: { en: "/forgot-password", fr: "/fr/mot-de-passe-oublie" } },
  { name: "home", paths: { en: "/home", fr: "/fr/accueil" }, enableShell: true, isRootPage: true },
  {
    name: "medication",
    paths: { en: "/medication", fr: "/fr/medicaments" },
    enableShell: true,
    isRootPage: true,
    routes: [
      { name: "medication-by-id", paths: { en: "/medication/:id", fr: "/fr/medicaments/:id" }, enableShell: true },
      {
        name: "single-prescription",
        paths: { en: "/medication/prescriptions/:id", fr: "/fr/medicaments/ordonnances/:id" },
        enableShell: true,
      },
      {
        name: "single-transfer",
        paths: { en: "/medication/transfers/:id", fr: "/fr/medicaments/transferts/:id" },
        enableShell: true,
      },
      {
        name: "auto-renew",
        paths: { en: "/medication/auto-renew", fr: "/fr/medicaments/auto-renouvellement" },
        enableShell: true,
      },
    ],
  },
  {
    name: "follow-ups",
    paths: { en: "/consultations", fr: "/fr/consultations" },
    enableShell: true,
    routes: [
      {
        name: "consultations-history",
        paths: { en: "/consultations/history", fr: "/fr/consultations/historique" },
        enableShell: true,
      },
    ],
  },
  { name: "single-consultation", paths: { en: "/consultations/:id", fr: "/fr/consultations/:id" }, enableShell: true },
  { name: "shopping-cart", paths: { en: "/shopping-cart", fr: "/fr/panier" }, enableShell: true },
  {
    name: "orders",
    paths: { en: "/orders", fr: "/fr/commandes" },
    enableShell: true,
    isRootPage: true,
    routes: [
      {
        name: "single-order",
        paths: { en: "/orders/:id", fr: "/fr/commandes/:id" },
        enableShell: true,
        routes: [
          {
            name: "order-payment-method",
            paths: { en: "/orders/:id/payment-method", fr: "/fr/commandes/:id/mode-de-paiement" },
            enableShell: true,
          },
          {
            name: "automatic-renewals",
            paths: { en: "/orders/automatic-renewals", fr: "/fr/commandes/renouvellements-automatiques" },
            enableShell: true,
          },
        ],
      },
    ],
  },
  { name: "messages", paths: { en: "/messages", fr: "/fr/messages" }, enableShell: true, isRootPage: true },
  {
    name: "account",
    paths: { en: "/account", fr: "/fr/compte" },
    enableShell: true,
    isRootPage: true,
    routes: [
      {
        name: "profile",
        paths: { en: "/account/profile/:uid?", fr: "/fr/compte/profil/:uid?" },
        enableShell: true,
        routes: [
          {
            name: "profile-personal-information",
            paths: {
              en: "/account/profile/:uid/personal-information",
              fr: "/fr/compte/profil/:uid/informations-personnelles",
            },
            enableShell: true,
          },
          {
            name: "profile-public-insurance",
            paths: { en: "/account/profile/:uid/ramq-card", fr: "/fr/compte/profil/:uid/carte-ramq" },
            enableShell: true,
          },
          {
            name: "profile-health-conditions",
            paths: { en: "/account/profile/:uid/health-conditions", fr: "/fr/compte/profil/:uid/conditions-de-sante" },
            enableShell: true,
          },
          {
            name: "profile-allergies",
            paths: { en: "/account/profile/:uid/allergies", fr: "/fr/compte/profil/:uid/allergies" },
            enableShell: true,
          },
          {
            name: "profile-family-doctor",
            paths: { en: "/account/profile/:uid/family-doctor", fr: "/fr/compte/profil/:uid/medecin-de-famille" },
            enableShell: true,
          },
          {
            name: "profile-consent",
            paths: { en: "/account/profile/:uid/consent", fr: "/fr/compte/profil/:uid/consentement" },
            enableShell: true,
          },
          {
            name: "profile-private-insurance",
            paths: { en: "/account/profile/:uid/private-insurance", fr: "/fr/compte/profil/:uid/assurance-privee" },
            enableShell: true,
          },
        ],
      },
      {
        name: "delivery-addresses",
        paths: { en: "/account/delivery-addresses", fr: "/fr/compte/adresses-de-livraison" },
        enableShell: true,
        routes: [
          {
            name: "delivery-address-by-id",
            paths: { en: "/account/delivery-addresses/:id", fr: "/fr/compte/adresses-de-livraison/:id" },
            enableShell: true,
          },
        ],
      },
      {
        name: "payment-methods",
        paths: { en: "/account/payment-methods", fr: "/fr/compte/modes-de-paiement" },
        enableShell: true,
        routes: [
          {
            name: "payment-method-by-id",
            paths: { en: "/account/payment-methods/:id", fr: "/fr/compte/modes-de-paiement/:id" },
            enableShell: true,
          },
          {
            name: "automatic-payments-consent",
            paths: {
              en: "/account/payment-methods/automatic-payments-consent",
              fr: "/fr/compte/modes-de-paiement/consentement-paiements-automatiques",
            },
            enableShell: true,
          },
        ],
      },
      {
        name: "insurances",
        paths: { en: "/account/insurances", fr: "/fr/compte/assurances" },
        enableShell: true,
        routes: [
          {
            name: "public-insurance-by-id",
            paths: { en: "/account/public-insurance/:id", fr: "/fr/compte/assurance-publique/:id" },
            enableShell: true,
          },
          {
            name: "private-insurance-by-id",
            paths: { en: "/account/private-insurance/:id", fr: "/fr/compte/assurance-privee/:id" },
            enableShell: true,
          },
        ],
      },
      {
        name: "communication-preferences",
        paths: { en: "/account/communication-preferences", fr: "/fr/compte/preferences-de-contact" },
        enableShell: true,
      },
      { name: "password", paths: { en: "/account/password", fr: "/fr/compte/mot-de-passe" }, enableShell: true },
      {
        name: "app-language",
        paths: { en: "/account/application-language", fr: "/fr/compte/langue-de-l’application" },
        enableShell: true,
      },
      { name: "taxes", paths: { en: "/account/taxes", fr: "/fr/compte/impots" }, enableShell: true },
      {
        name: "delete-account",
        paths: { en: "/account/delete-account", fr: "/fr/compte/supression-de-compte" },
        enableShell: true,
      },
    ],
  },
  {
    name: "admin",
    paths: inBoth("/admin"),
    routes: [
      { name: "admin-search", paths: inBoth("/admin/search") },
      {
        name: "admin-clients",
        paths: inBoth("/admin/clients"),
        routes: [
          {
            name: "admin-single-client",
            paths: inBoth("/admin/clients/:uid"),
            routes: [
              { name: "admin-client-addresses", paths: inBoth("/admin/clients/:uid/addresses") },
              { name: "admin-client-credit-cards", paths: inBoth("/admin/clients/:uid/credit-cards") },
              { name: "admin-client-orders", paths: inBoth("/admin/clients/:uid/orders") },
              {
                name: "admin-client-medication",
                paths: inBoth("/admin/clients/:uid/medication"),
                routes: [
                  { name: "admin-client-medication-by-id", paths: inBoth("/admin/clients/:uid/medication/:id") },
                ],
              },
              { name: "admin-client-insurance", paths: inBoth("/admin/clients/:uid/insurance") },
              { name: "admin-client-transfers", paths: inBoth("/admin/clients/:uid/transfers") },
              { name: "admin-client-documents", paths: inBoth("/admin/clients/:uid/documents") },
            ],
          },
        ],
      },
      {
        name: "admin-orders",
        paths: inBoth("/admin/orders"),
        routes: [{ name: "admin-single-order", paths: inBoth("/admin/orders/:id") }],
      },
      {
        name: "admin-single-prescription-renewal",
        paths: inBoth("/admin/prescription-renewals/:id"),
        routes: [
          {
            name: "admin-prescription-renewals-medication-by-id",
            paths: inBoth("/admin/prescription-renewals/:id/medication/:id"),
          },
        ],
      },
      {
        name: "admin-price-quotes",
        paths: inBoth("/admin/price-quotes"),
        routes: [{ name: "admin-single-price-quote", paths: inBoth("/admin/price-quotes/:id") }],
      },
      { name: "admin-consultations", paths: inBoth("/admin/consultations") },
      { name: "admin-patients-care", paths: inBoth("/admin/patients-care") },
      { name: "admin-orders-to-create", paths: inBoth("/admin/orders-to-create") },
      {
        name: "admin-reports",
        paths: inBoth("/admin/reports"),
        routes: [
          { name: "admin-reports-shipments", paths: inBoth("/admin/reports/shipments") },
          { name: "admin-reports-daily-shipments", paths: inBoth("/admin/reports/daily-shipments") },
          { name: "admin-reports-orphaned-services", paths: inBoth("/admin/reports/orphaned-services") },
          { name: "admin-reports-upcoming-shipments", paths: inBoth("/admin/reports/upcoming-shipments") },
        ],
      },
      {
        name: "admin-faxes",
        paths: inBoth("/admin/faxes"),
        routes: [
          { name: "admin-send-fax", paths: inBoth("/admin/faxes/send") },
          { name: "admin-single-fax", paths: inBoth("/admin/faxes/:id") },
        ],
      },
      {
        name: "admin-ops-manager",
        paths: inBoth("/admin/ops-manager"),
        routes: [
          { name: "admin-ops-manager-transfer-requests", paths: inBoth("/admin/ops-manager/transfer-requests") },
          {
            name: "admin-ops-manager-accounts-to-create-in-logipharm",
            paths: inBoth("/admin/ops-manager/accounts-to-create-in-logipharm"),
          },
          { name: "admin-ops-manager-prescription-uploads", paths: inBoth("/admin/ops-manager/prescription-uploads") },
          { name: "admin-ops-manager-refill-requests", paths: inBoth("/admin/ops-manager/refill-requests") },
          {
            name: "admin-ops-manager-prescription-renewal-requests",
            paths: inBoth("/admin/ops-manager/prescription-renewal-requests"),
          },
          { name: "admin-ops-manager-patients-to-call", paths: inBoth("/admin/ops-manager/patients-to-call") },
          { name: "admin-ops-manager-orders", paths: inBoth("/admin/ops-manager/orders") },
          {
            name: "admin-ops-manager-public-insurances-to-validate",
            paths: inBoth("/admin/ops-manager/public-insurances-to-validate"),
          },
        ],
      },
    ],
  },
] as const satisfies readonly RouteDefinition[];

/**
 * Collects the name of an entry and those of all entries below it. A union is taken apart member
 * by member, and the recursion ends at entries without routes. The entry "single-order" gives its
 * own name, then "order-payment-method" and "automatic-renewals" from its children. The branch
 * with routes has to come first: such an entry fits the second branch too, which would drop the
 * names of its children without an error.
 */
type NamesOf<Route> = Route extends { name: infer Name; routes: readonly (infer Child)[] }
  ? Name | NamesOf<Child>
  : Route extends { name: infer Name }
    ? Name
    : never;

/**
 * Indexing the tuple with number gives the union of the top-level entries, from which NamesOf
 * descends. This relies on the const assertion: were the table annotated as a list of
 * RouteDefinition instead, each name would be a plain string, RouteName would become string, and a
 * misspelt name would compile. The type exists only at compile time, so a name that comes from
 * outside as text is not checked by it.
 */
export type RouteName = NamesOf<(typeof routeDefinitions)[number]>;

/**
 * For routes whose address is the same in either language, such as "/action" and those under
 * "/admin". It has to stay a function declaration: the table above calls it while the module
 * loads, which works because declarations are hoisted, whereas an arrow function in a const down
 * here would throw a ReferenceError. The result types its paths as plain strings, which does no
 * harm to RouteName, as that is built from the names alone.
 */
function inBoth(path: string) {
  // The keys must cover Language: with a further language there, each entry that uses this
  // function would fail the satisfies check until its key is added here. As an example,
  // "/admin/orders/:id" comes back under both en and fr, so the address of such a route does not
  // tell which language is in use.
  return { en: path, fr: path };
}
