import type { ReactElement } from "react";
import { lazyWithForceRefresh } from "@/core/lazyWithForceRefresh";
import type { RouteName } from "@/core/routes/routeDefinitions";
import type { TextKey } from "@/translations/textTypes";
import { HomeScreen } from "../home/HomeScreen/HomeScreen";
import { PlaceholderScreen } from "./PlaceholderScreen";

const MessagesScreen = lazyWithForceRefresh(
  async () => (await import("../support/MessagesScreen/MessagesScreen")).MessagesScreen,
);
const AccountScreen = lazyWithForceRefresh(
  async () => (await import("../account/AccountScreen/AccountScreen")).AccountScreen,
  { isNeededSoon: true },
);
const ConsultationsScreen = lazyWithForceRefresh(
  async () => (await import("../consultations/ConsultationsScreen/ConsultationsScreen")).ConsultationsScreen,
  { isNeededSoon: true },
);
const ConsultationsHistoryScreen = lazyWithForceRefresh(
  async () =>
    (await import("../consultations/ConsultationsHistoryScreen/ConsultationsHistoryScreen")).ConsultationsHistoryScreen,
);
const SingleConsultationRoute = lazyWithForceRefresh(
  async () =>
    (await import("../consultations/SingleConsultationRoute/SingleConsultationRoute")).SingleConsultationRoute,
);

interface PatientScreen {
  route: RouteName;
  element: ReactElement;
  /** Also shows at every address below the route's. */
  andBelow?: boolean;
}

/** Every page of a patient who is signed in. Where two patterns fit an address, written-out segments win. */
export const patientScreens: readonly PatientScreen[] = [
  { route: "home", element: <HomeScreen /> },

  { route: "medication", element: comesLater("medication", "medication:title") },
  { route: "medication-by-id", element: comesLater("medication-by-id", "medication:list.title", "medication") },
  { route: "single-prescription", element: comesLater("single-prescription", "medication:title", "medication") },
  {
    route: "single-transfer",
    element: comesLater("single-transfer", "medication:title", "medication"),
    andBelow: true,
  },
  { route: "auto-renew", element: comesLater("auto-renew", "medication:title", "medication"), andBelow: true },

  { route: "follow-ups", element: <ConsultationsScreen /> },
  { route: "consultations-history", element: <ConsultationsHistoryScreen /> },
  { route: "single-consultation", element: <SingleConsultationRoute /> },

  { route: "orders", element: comesLater("orders", "common:menu.links.orders") },
  { route: "single-order", element: comesLater("single-order", "common:menu.links.orders", "orders") },
  {
    route: "order-payment-method",
    element: comesLater("order-payment-method", "account:menu.paymentMethods", "orders"),
    andBelow: true,
  },
  {
    route: "automatic-renewals",
    element: comesLater("automatic-renewals", "common:menu.links.orders", "orders"),
    andBelow: true,
  },
  { route: "shopping-cart", element: comesLater("shopping-cart", "shoppingCart:title", "home") },

  { route: "messages", element: <MessagesScreen /> },

  { route: "account", element: <AccountScreen /> },
  { route: "profile", element: comesLater("profile", "account:profile.title", "account") },
  {
    route: "profile-personal-information",
    element: comesLater("profile-personal-information", "personalInformation:title", "account"),
  },
  {
    route: "profile-public-insurance",
    element: comesLater("profile-public-insurance", "account:profile.publicInsurance.title", "account"),
  },
  {
    route: "profile-health-conditions",
    element: comesLater("profile-health-conditions", "healthConditions:title", "account"),
  },
  { route: "profile-allergies", element: comesLater("profile-allergies", "allergies:title", "account") },
  { route: "profile-family-doctor", element: comesLater("profile-family-doctor", "familyDoctor:title", "account") },
  { route: "profile-consent", element: comesLater("profile-consent", "consent:title", "account") },
  {
    route: "profile-private-insurance",
    element: comesLater("profile-private-insurance", "account:profile.privateInsurance", "account"),
  },
  {
    route: "delivery-addresses",
    element: comesLater("delivery-addresses", "account:menu.deliveryAddresses", "account"),
  },
  {
    route: "delivery-address-by-id",
    element: comesLater("delivery-address-by-id", "account:menu.deliveryAddress", "delivery-addresses"),
  },
  { route: "payment-methods", element: comesLater("payment-methods", "account:menu.paymentMethods", "account") },
  {
    route: "payment-method-by-id",
    element: comesLater("payment-method-by-id", "account:menu.paymentMethods", "payment-methods"),
  },
  {
    route: "automatic-payments-consent",
    element: comesLater("automatic-payments-consent", "account:menu.paymentMethods", "payment-methods"),
  },
  { route: "insurances", element: comesLater("insurances", "account:menu.insurance", "account"), andBelow: true },
  {
    route: "public-insurance-by-id",
    element: comesLater("public-insurance-by-id", "account:menu.insurance", "insurances"),
    andBelow: true,
  },
  {
    route: "private-insurance-by-id",
    element: comesLater("private-insurance-by-id", "account:menu.insurance", "insurances"),
    andBelow: true,
  },
  {
    route: "communication-preferences",
    element: comesLater("communication-preferences", "communicationPreferences:title", "account"),
    andBelow: true,
  },
  { route: "password", element: comesLater("password", "password:title", "account"), andBelow: true },
  { route: "app-language", element: comesLater("app-language", "account:appLanguage", "account"), andBelow: true },
  { route: "taxes", element: comesLater("taxes", "taxes:title", "account"), andBelow: true },
  {
    route: "delete-account",
    element: comesLater("delete-account", "account:menu.deleteAccount", "account"),
    andBelow: true,
  },
];

function comesLater(id: RouteName, title: TextKey, backRoute?: RouteName) {
  return <PlaceholderScreen id={id} title={title} backRoute={backRoute} />;
}
