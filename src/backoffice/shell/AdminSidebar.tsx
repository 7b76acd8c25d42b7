import { memo } from "react";
import { useTranslation } from "react-i18next";
import { Link, useLocation } from "react-router-dom";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { useFeatureFlag } from "@/core/featureFlags/useFeatureFlag";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { ChartIcon, ClipboardIcon, DollarIcon, FaxIcon, FolderIcon, PersonIcon, TableIcon } from "@/kit/icons/pictures";
import { WordLogo } from "@/kit/illustrations/WordLogo";
import { LanguageSwitcher } from "@/kit/links/LanguageSwitcher";
import { SideMenu, SideMenuGroup, SideMenuLink } from "@/kit/navigation/SideMenu";

/** The way to every list of the back office. Each list adds its own filters to the bare address. */
export const AdminSidebar = memo(function AdminSidebar() {
  const { t } = useTranslation("adminCommon");
  const { pathname, search } = useLocation();
  const { getRouteByName } = useLocalizedRoutes();
  const getPath = (name: RouteName) => getRouteByName(name).path;
  const hasPatientsCare = useFeatureFlag("newPatientCareDashboard");
  const { featureFlags } = useRuntimeConfig();
  const view = new URLSearchParams(search).get("v");

  return (
    <SideMenu
      label={t("menu.title")}
      head={
        <Link to={getPath("admin-clients")} aria-label={t("common:title")}>
          <WordLogo height={undefined} width={112} />
        </Link>
      }
      foot={<LanguageSwitcher dropdown />}
    >
      <SideMenuGroup title={t("menu.clients.title")} icon={<PersonIcon />}>
        <SideMenuLink to={getPath("admin-clients")} isActive={pathname === getPath("admin-clients") && view === null}>
          {t("menu.clients.all")}
        </SideMenuLink>
      </SideMenuGroup>
      <SideMenuGroup title={t("menu.consultations.title")} icon={<FolderIcon />}>
        <SideMenuLink
          to={getPath("admin-consultations")}
          isActive={pathname === getPath("admin-consultations") && view === null}
        >
          {t("menu.consultations.all")}
        </SideMenuLink>
        {hasPatientsCare && (
          <SideMenuLink to={getPath("admin-patients-care")}>{t("menu.consultations.patientsCare")}</SideMenuLink>
        )}
      </SideMenuGroup>
      <SideMenuLink to={getPath("admin-orders-to-create")} icon={<ClipboardIcon />}>
        {t("menu.ordersToCreate")}
      </SideMenuLink>
      <SideMenuGroup title={t("menu.opsManager.title")} icon={<TableIcon />}>
        {queues
          .filter(({ text }) => text !== "publicInsurancesToValidate" || featureFlags.aiRamq)
          .map(({ route, text }) => (
            <SideMenuLink key={route} to={getPath(route)}>
              {t(`menu.opsManager.${text}`)}
            </SideMenuLink>
          ))}
      </SideMenuGroup>
      <SideMenuGroup title={t("menu.reports.title")} icon={<ChartIcon />}>
        {reports.map(({ route, text }) => (
          <SideMenuLink key={route} to={getPath(route)}>
            {t(`menu.reports.${text}`)}
          </SideMenuLink>
        ))}
      </SideMenuGroup>
      <SideMenuLink to={getPath("admin-price-quotes")} icon={<DollarIcon />}>
        {t("menu.priceQuotes.title")}
      </SideMenuLink>
      <SideMenuGroup title={t("menu.faxes.title")} icon={<FaxIcon />}>
        {(["inbound", "outbound"] as const).map((direction) => (
          <SideMenuLink
            key={direction}
            to={`${getPath("admin-faxes")}?v=${direction}`}
            isActive={pathname === getPath("admin-faxes") && view === direction}
          >
            {t(`menu.faxes.${direction}`)}
          </SideMenuLink>
        ))}
      </SideMenuGroup>
    </SideMenu>
  );
});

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

const reports = [
  { route: "admin-reports-shipments", text: "shipments" },
  { route: "admin-reports-daily-shipments", text: "dailyShipments" },
  { route: "admin-reports-upcoming-shipments", text: "upcomingShipments" },
  { route: "admin-reports-orphaned-services", text: "orphanedServices" },
] as const;
