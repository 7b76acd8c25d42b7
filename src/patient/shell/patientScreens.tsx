/*
 * Ties the route names of the signed-in area to the code of their screens. The table holds names,
 * not addresses, and hands them to `createScreens` together with a way to load each screen or, in
 * one case, a route to go to instead. Nothing here is fetched when the table is built, because
 * every import sits inside a `load` function and starts when that is called.
 */
import { createScreens } from "@/kit/late/createScreens";

/** Every page of a patient who is signed in. Where two patterns fit an address, written-out segments win. */
export const patientScreens = createScreens([
  { route: "home", load: async () => (await import("../home/HomeScreen/HomeScreen")).HomeScreen },

  {
    route: "medication",
    // The promise gives the component itself, not its module, so the export is picked by name;
    // renaming it in the screen's file means renaming it here. The path has to stay a written-out
    // string, since a bundler finds the separate chunk by reading it.
    load: async () => (await import("../medication/MedicationScreen/MedicationScreen")).MedicationScreen,
  },
  {
    route: "medication-by-id",
    // A separate screen from the one under `medication`, with its own chunk: opening the first
    // does not by itself load this one.
    load: async () =>
      (await import("../medication/MedicationDetailsScreen/MedicationDetailsScreen")).MedicationDetailsScreen,
  },
  {
    route: "single-prescription",
    load: async () =>
      (await import("../medication/SinglePrescriptionScreen/SinglePrescriptionScreen")).SinglePrescriptionScreen,
  },
  {
    route: "single-transfer",
    load: async () => (await import("../medication/SingleTransferScreen/SingleTransferScreen")).SingleTransferScreen,
  },
  {
    route: "auto-renew",
    // Easily confused with `automatic-renewals` further down, which loads another screen from the
    // orders folder. The two names are not interchangeable.
    load: async () => (await import("../medication/automaticRenewal/AutoRenewScreen/AutoRenewScreen")).AutoRenewScreen,
  },

  {
    route: "follow-ups",
    // The route name and the folder differ here: `follow-ups` opens the consultations screen.
    // Links go by the route name, so look for that when tracing who leads here.
    load: async () => (await import("../consultations/ConsultationsScreen/ConsultationsScreen")).ConsultationsScreen,
  },
  {
    route: "consultations-history",
    load: async () =>
      (await import("../consultations/ConsultationsHistoryScreen/ConsultationsHistoryScreen"))
        .ConsultationsHistoryScreen,
  },
  {
    route: "single-consultation",
    load: async () =>
      (await import("../consultations/SingleConsultationRoute/SingleConsultationRoute")).SingleConsultationRoute,
  },

  { route: "orders", load: async () => (await import("../orders/OrdersScreen/OrdersScreen")).OrdersScreen },
  {
    route: "single-order",
    load: async () => (await import("../orders/SingleOrderScreen/SingleOrderScreen")).SingleOrderScreen,
  },
  {
    route: "order-payment-method",
    load: async () =>
      (await import("../orders/OrderPaymentMethodScreen/OrderPaymentMethodScreen")).OrderPaymentMethodScreen,
  },
  {
    route: "automatic-renewals",
    load: async () =>
      (await import("../orders/AutomaticRenewalsScreen/AutomaticRenewalsScreen")).AutomaticRenewalsScreen,
  },
  {
    route: "shopping-cart",
    // The cart's code lives among the orders, though its route name does not say so.
    load: async () => (await import("../orders/ShoppingCartScreen/ShoppingCartScreen")).ShoppingCartScreen,
  },

  { route: "messages", load: async () => (await import("../support/MessagesScreen/MessagesScreen")).MessagesScreen },

  { route: "account", load: async () => (await import("../account/AccountScreen/AccountScreen")).AccountScreen },
  {
    route: "profile",
    load: async () => (await import("../account/personalFile/ProfileScreen/ProfileScreen")).ProfileScreen,
  },
  {
    route: "profile-personal-information",
    load: async () =>
      (await import("../account/personalFile/PersonalInformationScreen/PersonalInformationScreen"))
        .PersonalInformationScreen,
  },
  {
    route: "profile-public-insurance",
    // Not the screen of `public-insurance-by-id`, despite the similar name. This one belongs to
    // the profile routes, but its code sits in the insurance folder rather than in `personalFile`
    // with its neighbours.
    load: async () =>
      (await import("../account/insurance/PublicInsuranceProfileScreen/PublicInsuranceProfileScreen"))
        .PublicInsuranceProfileScreen,
  },
  {
    route: "profile-health-conditions",
    load: async () =>
      (await import("../account/personalFile/HealthConditionsScreen/HealthConditionsScreen")).HealthConditionsScreen,
  },
  {
    route: "profile-allergies",
    load: async () => (await import("../account/personalFile/AllergiesScreen/AllergiesScreen")).AllergiesScreen,
  },
  {
    route: "profile-family-doctor",
    load: async () =>
      (await import("../account/personalFile/FamilyDoctorScreen/FamilyDoctorScreen")).FamilyDoctorScreen,
  },
  {
    route: "profile-consent",
    load: async () => (await import("../account/personalFile/ConsentScreen/ConsentScreen")).ConsentScreen,
  },
  // Policies cover several people, and so have no page below one of them.
  { route: "profile-private-insurance", redirectTo: "insurances" },
  {
    route: "delivery-addresses",
    load: async () =>
      (await import("../account/addresses/DeliveryAddressesScreen/DeliveryAddressesScreen")).DeliveryAddressesScreen,
  },
  {
    route: "delivery-address-by-id",
    // The singular screen, one letter group away from `DeliveryAddressesScreen` above. Payment
    // methods follow the same pattern, so check both the path and the export when copying an
    // entry.
    load: async () =>
      (await import("../account/addresses/DeliveryAddressScreen/DeliveryAddressScreen")).DeliveryAddressScreen,
  },
  {
    route: "payment-methods",
    load: async () =>
      (await import("../account/payment/PaymentMethodsScreen/PaymentMethodsScreen")).PaymentMethodsScreen,
  },
  {
    route: "payment-method-by-id",
    load: async () => (await import("../account/payment/PaymentMethodScreen/PaymentMethodScreen")).PaymentMethodScreen,
  },
  {
    route: "automatic-payments-consent",
    load: async () =>
      (await import("../account/payment/AutomaticPaymentsConsentScreen/AutomaticPaymentsConsentScreen"))
        .AutomaticPaymentsConsentScreen,
  },
  {
    route: "insurances",
    // Also the target of the `profile-private-insurance` redirect above. If this entry is renamed
    // or removed, that redirect has to change with it.
    load: async () => (await import("../account/insurance/InsurancesScreen/InsurancesScreen")).InsurancesScreen,
  },
  {
    route: "public-insurance-by-id",
    // Public and private insurance have separate screens, so a link has to name the right route
    // for the kind of policy it opens.
    load: async () =>
      (await import("../account/insurance/PublicInsuranceScreen/PublicInsuranceScreen")).PublicInsuranceScreen,
  },
  {
    route: "private-insurance-by-id",
    load: async () =>
      (await import("../account/insurance/PrivateInsuranceScreen/PrivateInsuranceScreen")).PrivateInsuranceScreen,
  },
  {
    route: "communication-preferences",
    load: async () =>
      (await import("../account/settings/CommunicationPreferencesScreen/CommunicationPreferencesScreen"))
        .CommunicationPreferencesScreen,
  },
  {
    route: "password",
    load: async () => (await import("../account/settings/PasswordScreen/PasswordScreen")).PasswordScreen,
  },
  {
    route: "app-language",
    load: async () => (await import("../account/settings/AppLanguageScreen/AppLanguageScreen")).AppLanguageScreen,
  },
  { route: "taxes", load: async () => (await import("../account/settings/TaxesScreen/TaxesScreen")).TaxesScreen },
  {
    route: "delete-account",
    load: async () => (await import("../account/settings/DeleteAccountScreen/DeleteAccountScreen")).DeleteAccountScreen,
  },
]);
