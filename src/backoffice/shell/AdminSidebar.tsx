/*
 * Draws the side menu of the back office from named routes. `getLink` resolves the address behind
 * each menu entry and compares it with the list now in front, so that the entry can be marked as
 * active. The longer groups come from the `queues` and `reports` tables at the end, whose `text`
 * completes a translation key. One entry depends on a feature flag and another on the runtime
 * configuration.
 */
import { memo } from "react";
import { useTranslation } from "react-i18next";
import { Link } from "react-router-dom";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { useFeatureFlag } from "@/core/featureFlags/useFeatureFlag";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { ChartIcon, ClipboardIcon, DollarIcon, FaxIcon, FolderIcon, PersonIcon, TableIcon } from "@/kit/icons/pictures";
import { WordLogo } from "@/kit/illustrations/WordLogo";
import { LanguageSwitcher } from "@/kit/language/LanguageSwitcher";
import { SideMenu, SideMenuGroup, SideMenuLink } from "@/kit/navigation/SideMenu";
import { useCurrentList } from "./useCurrentList";

/** The way to every list of the back office. Each list adds its own filters to the bare address. */
export const AdminSidebar = memo(function AdminSidebar() {
  // There are no props, so with `memo` a new render of the layout, such as when the menu opens,
  // stops here. What does draw the menu again is a change in one of the hooks below.
  const { t } = useTranslation("adminCommon");
  const { getRouteByName } = useLocalizedRoutes();
  const currentList = useCurrentList();
  // `query` is part of the address that is compared, so the two fax links, which differ only in
  // `?v=`, are not active together. The match is exact: `useCurrentList` has to give path and
  // query in the same form as they are put together here.
  const getLink = (name: RouteName, query = "") => {
    const to = getRouteByName(name).path + query;
    return { to, isActive: to === currentList };
  };
  // Both groups have a link with a short text for the whole list. The accessible name puts the
  // group's title in front, so that the two can be told apart without seeing the heading above
  // them.
  const getAll = (group: "clients" | "consultations") => {
    const text = t(`menu.${group}.all`);
    const name = `${t("common:labelWithColon", { label: t(`menu.${group}.title`) })} ${text}`;
    return { "aria-label": name, children: text };
  };
  const hasPatientsCare = useFeatureFlag("newPatientCareDashboard");
  const { featureFlags } = useRuntimeConfig();

  return (
    <SideMenu
      label={t("menu.title")}
      head={
        <Link to={getRouteByName("admin-clients").path} aria-label={t("common:title")}>
          <WordLogo height={undefined} width={112} />
        </Link>
      }
      foot={<LanguageSwitcher dropdown />}
    >
      <SideMenuGroup title={t("menu.clients.title")} icon={<PersonIcon />}>
        <SideMenuLink {...getLink("admin-clients")} {...getAll("clients")} />
      </SideMenuGroup>
      <SideMenuGroup title={t("menu.consultations.title")} icon={<FolderIcon />}>
        <SideMenuLink {...getLink("admin-consultations")} {...getAll("consultations")} />
        {hasPatientsCare && (
          <SideMenuLink {...getLink("admin-patients-care")}>{t("menu.consultations.patientsCare")}</SideMenuLink>
        )}
      </SideMenuGroup>
      <SideMenuLink {...getLink("admin-orders-to-create")} icon={<ClipboardIcon />}>
        {t("menu.ordersToCreate")}
      </SideMenuLink>
      <SideMenuGroup title={t("menu.opsManager.title")} icon={<TableIcon />}>
        {queues
          .filter(({ text }) => text !== "publicInsurancesToValidate" || featureFlags.aiRamq)
          .map(({ route, text }) => (
            <SideMenuLink key={route} {...getLink(route)}>
              {t(`menu.opsManager.${text}`)}
            </SideMenuLink>
          ))}
      </SideMenuGroup>
      <SideMenuGroup title={t("menu.reports.title")} icon={<ChartIcon />}>
        {reports.map(({ route, text }) => (
          <SideMenuLink key={route} {...getLink(route)}>
            {t(`menu.reports.${text}`)}
          </SideMenuLink>
        ))}
      </SideMenuGroup>
      <SideMenuLink {...getLink("admin-price-quotes")} icon={<DollarIcon />}>
        {t("menu.priceQuotes.title")}
      </SideMenuLink>
      <SideMenuGroup title={t("menu.faxes.title")} icon={<FaxIcon />}>
        {(["inbound", "outbound"] as const).map((direction) => (
          <SideMenuLink key={direction} {...getLink("admin-faxes", `?v=${direction}`)}>
            {t(`menu.faxes.${direction}`)}
          </SideMenuLink>
        ))}
      </SideMenuGroup>
    </SideMenu>
  );
});

/**
 * Shown in this order. `as const` keeps the strings as literal types, so the compiler can check
 * each `route` against `RouteName` and each `text` as the end of a key under `menu.opsManager`.
 * The filter above picks out `publicInsurancesToValidate` by its `text`, so the two have to be
 * renamed together.
 */
const queues = [
  { route: "admin-ops-manager-transfer-requests", text: "transferRequests" },
  { route: "admin-ops-manager-accounts-to-create-in-logipharm", text: "accountsToCreateInLogipharm" },
  { route: "admin-ops-manager-prescription-uploads", text: "prescriptionUploads" },
  { route: "admin-ops-manager-prescription-renewal-requests", text: "prescriptionRenewalRequests" },
  { route: "admin-ops-manager-refill-requests", text: "refillRequests" },
  { route: "admin-ops-manager-orders", text: "orders" },
  { route: "admin-ops-manager-patients-to-call", text: "patientsToCall" },
  { route: "admin-ops-manager-public-insurances-to-validate", text: "publicInsurancesToValidate" },
] as const;

/**
 * Shown in this order and without a filter; `text` is the end of a key under `menu.reports`.
 */
const reports = [
  { route: "admin-reports-shipments", text: "shipments" },
  { route: "admin-reports-daily-shipments", text: "dailyShipments" },
  { route: "admin-reports-upcoming-shipments", text: "upcomingShipments" },
  { route: "admin-reports-orphaned-services", text: "orphanedServices" },
] as const;
