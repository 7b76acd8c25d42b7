/*
 * Lists the tabs of a client's file with their routes, loaders and conditions. ClientTabs filters
 * the list by isShown, then builds both the menu and the routes from what remains, so a hidden tab
 * can't be reached by its address either. The entry without a name has a route but no link.
 */
import { createScreens } from "@/kit/late/createScreens";
import { type ClientRecord, isDependent } from "../ClientRecord";
import type { ClientTabProps } from "../ClientTabProps";

interface TabEntry {
  /** Of its label. The redirection has none. */
  name?: "medication" | "orders" | "insurance" | "transfers" | "addresses" | "creditCards" | "documents";
  /** Without it every client's file has the tab. */
  isShown?: (client: ClientRecord) => boolean;
}

/**
 * Addresses and credit cards depend on this alone, orders only in part.
 */
const ownsOrders = (client: ClientRecord) => !isDependent(client);

/** The pages within a client's file, in the order of their menu. */
export const clientTabPages = createScreens<TabEntry, ClientTabProps>([
  { route: "admin-single-client", redirectTo: "admin-client-medication" },
  {
    name: "medication",
    route: "admin-client-medication",
    load: async () => (await import("../MedicationTab/MedicationTab")).MedicationTab,
    andBelow: true,
  },
  {
    name: "orders",
    route: "admin-client-orders",
    load: async () => (await import("../OrdersTab/OrdersTab")).OrdersTab,
    // A dependent who has orders on file keeps the tab, so they can still be read; with none it is
    // hidden.
    isShown: (client) => ownsOrders(client) || client.orders.length > 0,
  },
  {
    name: "insurance",
    route: "admin-client-insurance",
    load: async () => (await import("../InsuranceTab/InsuranceTab")).InsuranceTab,
  },
  {
    name: "transfers",
    route: "admin-client-transfers",
    load: async () => (await import("../TransfersTab/TransfersTab")).TransfersTab,
  },
  {
    name: "addresses",
    route: "admin-client-addresses",
    load: async () => (await import("../AddressesTab/AddressesTab")).AddressesTab,
    isShown: ownsOrders,
  },
  {
    name: "creditCards",
    route: "admin-client-credit-cards",
    load: async () => (await import("../CreditCardsTab/CreditCardsTab")).CreditCardsTab,
    isShown: ownsOrders,
  },
  {
    name: "documents",
    route: "admin-client-documents",
    load: async () => (await import("../DocumentsTab/DocumentsTab")).DocumentsTab,
  },
]);
