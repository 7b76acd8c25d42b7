import type { ReactElement } from "react";
import { lazyWithForceRefresh } from "@/core/lazyWithForceRefresh";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import type { RouteName } from "@/core/routes/routeDefinitions";
import type { TextKey } from "@/translations/textTypes";
import { PlaceholderPage } from "./PlaceholderPage";

const ClientsPage = lazyWithForceRefresh(async () => (await import("../clients/ClientsPage/ClientsPage")).ClientsPage);

interface BackOfficeScreen {
  route: RouteName;
  element: ReactElement;
  /** Also shows at every address below the route's, unless another entry fits it better. */
  andBelow?: boolean;
}

/** Every page of the staff. Where two patterns fit an address, written-out segments win. */
export const backofficeScreens: readonly BackOfficeScreen[] = [
  { route: "admin", element: <RouteRedirect to="admin-clients" /> },
  { route: "admin-search", element: comesLater("adminCommon:searchAnything"), andBelow: true },

  { route: "admin-clients", element: <ClientsPage /> },
  // Its tabs are routes of its own.
  { route: "admin-single-client", element: comesLater("adminClients:title"), andBelow: true },

  { route: "admin-consultations", element: comesLater("adminConsultations:title"), andBelow: true },
  { route: "admin-patients-care", element: comesLater("adminPatientsCare:title"), andBelow: true },

  { route: "admin-orders-to-create", element: comesLater("adminOrdersToCreate:title"), andBelow: true },
  { route: "admin-single-order", element: comesLater("adminOrders:title"), andBelow: true },
  {
    route: "admin-single-prescription-renewal",
    element: comesLater("adminPrescriptionRenewals:title"),
    andBelow: true,
  },

  {
    route: "admin-ops-manager-transfer-requests",
    element: comesLater("adminCommon:menu.opsManager.transferRequests"),
  },
  {
    route: "admin-ops-manager-accounts-to-create-in-logipharm",
    element: comesLater("adminCommon:menu.opsManager.accountsToCreateInLogipharm"),
  },
  {
    route: "admin-ops-manager-prescription-uploads",
    element: comesLater("adminCommon:menu.opsManager.prescriptionUploads"),
  },
  {
    route: "admin-ops-manager-refill-requests",
    element: comesLater("adminCommon:menu.opsManager.refillRequests"),
  },
  {
    route: "admin-ops-manager-prescription-renewal-requests",
    element: comesLater("adminCommon:menu.opsManager.prescriptionRenewalRequests"),
  },
  { route: "admin-ops-manager-orders", element: comesLater("adminCommon:menu.opsManager.orders") },
  { route: "admin-ops-manager-patients-to-call", element: comesLater("adminCommon:menu.opsManager.patientsToCall") },
  {
    route: "admin-ops-manager-public-insurances-to-validate",
    element: comesLater("adminCommon:menu.opsManager.publicInsurancesToValidate"),
  },

  { route: "admin-reports", element: <RouteRedirect to="admin-reports-shipments" /> },
  { route: "admin-reports-shipments", element: comesLater("adminCommon:menu.reports.shipments") },
  { route: "admin-reports-daily-shipments", element: comesLater("adminCommon:menu.reports.dailyShipments") },
  { route: "admin-reports-upcoming-shipments", element: comesLater("adminCommon:menu.reports.upcomingShipments") },
  { route: "admin-reports-orphaned-services", element: comesLater("adminCommon:menu.reports.orphanedServices") },

  { route: "admin-price-quotes", element: comesLater("adminCommon:menu.priceQuotes.title") },
  { route: "admin-single-price-quote", element: comesLater("adminCommon:menu.priceQuotes.title") },

  { route: "admin-faxes", element: comesLater("adminFaxes:title") },
  { route: "admin-send-fax", element: comesLater("adminFaxes:sendFax.title") },
  { route: "admin-single-fax", element: comesLater("adminFaxes:title") },
];

function comesLater(title: TextKey) {
  return <PlaceholderPage title={title} />;
}
