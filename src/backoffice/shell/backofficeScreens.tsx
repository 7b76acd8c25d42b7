/*
 * Ties the route names of the back office to the pages that answer them. `BackOfficeRoutes` makes
 * a `Route` of each entry: `route` gives the path, `andBelow` widens it to the addresses beneath,
 * and `load` fetches the page's code by a dynamic import. An entry without a page of its own has
 * `redirectTo` instead, which names another route.
 */
import { createScreens } from "@/kit/late/createScreens";

/** Every page of the staff. Where two patterns fit an address, written-out segments win. */
export const backofficeScreens = createScreens([
  { route: "admin", redirectTo: "admin-clients" },
  { route: "admin-search", load: async () => (await import("../search/SearchPage/SearchPage")).SearchPage },

  { route: "admin-clients", load: async () => (await import("../clients/ClientsPage/ClientsPage")).ClientsPage },
  // Its tabs are routes of its own.
  {
    route: "admin-single-client",
    // The path is written out in each import because a bundler has to read it in the code to split
    // the page off. The pages are named exports, so each `load` picks its component from the
    // module.
    load: async () => (await import("../clientFile/SingleClientScreen/SingleClientScreen")).SingleClientScreen,
    andBelow: true,
  },

  {
    route: "admin-consultations",
    // Without `andBelow`, a deeper address that no other entry fits would fall through to the `*`
    // route and its not-found page.
    load: async () => (await import("../consultations/ConsultationsPage/ConsultationsPage")).ConsultationsPage,
    andBelow: true,
  },
  {
    route: "admin-patients-care",
    load: async () => (await import("../consultations/PatientsCarePage/PatientsCarePage")).PatientsCarePage,
    andBelow: true,
  },

  {
    route: "admin-orders-to-create",
    load: async () =>
      (await import("../queues/OrdersToCreateQueuePage/OrdersToCreateQueuePage")).OrdersToCreateQueuePage,
  },
  {
    route: "admin-single-order",
    // Matches its own address only, unlike the client's file, whose tabs lie beneath it.
    load: async () => (await import("../orders/AdminOrderScreen/AdminOrderScreen")).AdminOrderScreen,
  },
  {
    route: "admin-single-prescription-renewal",
    load: async () =>
      (await import("../documents/renewals/SingleRenewalRequestScreen/SingleRenewalRequestScreen"))
        .SingleRenewalRequestScreen,
    andBelow: true,
  },

  {
    route: "admin-ops-manager-transfer-requests",
    // From here to the public insurances, each route also stands in the sidebar's `queues`. A
    // queue added only there would get a link that ends at the not-found page.
    load: async () =>
      (await import("../queues/TransferRequestsQueuePage/TransferRequestsQueuePage")).TransferRequestsQueuePage,
  },
  {
    route: "admin-ops-manager-accounts-to-create-in-logipharm",
    load: async () =>
      (await import("../queues/AccountsToCreateQueuePage/AccountsToCreateQueuePage")).AccountsToCreateQueuePage,
  },
  {
    route: "admin-ops-manager-prescription-uploads",
    load: async () =>
      (await import("../queues/PrescriptionUploadsQueuePage/PrescriptionUploadsQueuePage"))
        .PrescriptionUploadsQueuePage,
  },
  {
    route: "admin-ops-manager-refill-requests",
    // The order here has no bearing on the menu, which puts renewals before refills.
    load: async () =>
      (await import("../queues/RefillRequestsQueuePage/RefillRequestsQueuePage")).RefillRequestsQueuePage,
  },
  {
    route: "admin-ops-manager-prescription-renewal-requests",
    load: async () =>
      (await import("../queues/RenewalRequestsQueuePage/RenewalRequestsQueuePage")).RenewalRequestsQueuePage,
  },
  {
    route: "admin-ops-manager-orders",
    // Listed among the queues in the menu, though its page comes from the orders folder.
    load: async () => (await import("../orders/OrdersDashboardPage/OrdersDashboardPage")).OrdersDashboardPage,
  },
  {
    route: "admin-ops-manager-patients-to-call",
    load: async () =>
      (await import("../queues/PatientsToCallQueuePage/PatientsToCallQueuePage")).PatientsToCallQueuePage,
  },
  {
    route: "admin-ops-manager-public-insurances-to-validate",
    // Registered whatever `aiRamq` says; that setting decides only whether the sidebar shows the
    // link.
    load: async () =>
      (await import("../queues/PublicInsurancesQueuePage/PublicInsurancesQueuePage")).PublicInsurancesQueuePage,
  },

  { route: "admin-reports", redirectTo: "admin-reports-shipments" },
  {
    route: "admin-reports-shipments",
    // `admin-reports` redirects here, so a new name for this route has to be carried over to the
    // entry above.
    load: async () => (await import("../reports/ShipmentsReport/ShipmentsReport")).ShipmentsReport,
  },
  {
    route: "admin-reports-daily-shipments",
    load: async () => (await import("../reports/DailyShipmentsReport/DailyShipmentsReport")).DailyShipmentsReport,
  },
  {
    route: "admin-reports-upcoming-shipments",
    load: async () =>
      (await import("../reports/UpcomingShipmentsReport/UpcomingShipmentsReport")).UpcomingShipmentsReport,
  },
  {
    route: "admin-reports-orphaned-services",
    load: async () => (await import("../reports/OrphanedServicesReport/OrphanedServicesReport")).OrphanedServicesReport,
  },

  {
    route: "admin-price-quotes",
    load: async () =>
      (await import("../documents/priceQuotes/PriceQuoteListScreen/PriceQuoteListScreen")).PriceQuoteListScreen,
  },
  {
    route: "admin-single-price-quote",
    load: async () =>
      (await import("../documents/priceQuotes/SinglePriceQuoteScreen/SinglePriceQuoteScreen")).SinglePriceQuoteScreen,
  },

  { route: "admin-faxes", load: async () => (await import("../documents/faxes/FaxesPage/FaxesPage")).FaxesPage },
  {
    route: "admin-send-fax",
    // Not in the sidebar; the button below the list of unprocessed faxes leads here.
    load: async () => (await import("../documents/faxes/SendFaxPage/SendFaxPage")).SendFaxPage,
  },
  {
    route: "admin-single-fax",
    load: async () => (await import("../documents/faxes/SingleFaxScreen/SingleFaxScreen")).SingleFaxScreen,
  },
]);
