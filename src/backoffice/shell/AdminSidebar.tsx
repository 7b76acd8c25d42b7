import { memo } from "react";
import { useTranslation } from "react-i18next";
import { Link, useLocation } from "react-router-dom";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { useFeatureFlag } from "@/core/featureFlags/useFeatureFlag";
import { ChartIcon, ClipboardIcon, DollarIcon, FaxIcon, FolderIcon, PersonIcon, TableIcon } from "@/kit/icons/pictures";
import { WordLogo } from "@/kit/illustrations/WordLogo";
import { LanguageSwitcher } from "@/kit/links/LanguageSwitcher";
import { SideMenu, SideMenuGroup, SideMenuLink } from "@/kit/navigation/SideMenu";

/** The way to every list of the back office. Each list adds its own filters to the bare address. */
export const AdminSidebar = memo(function AdminSidebar() {
  const { t } = useTranslation("adminCommon");
  const { pathname, search } = useLocation();
  const hasPatientsCare = useFeatureFlag("newPatientCareDashboard");
  const { featureFlags } = useRuntimeConfig();
  const view = new URLSearchParams(search).get("v");

  return (
    <SideMenu
      label={t("menu.title")}
      head={
        <Link to="/admin/clients" aria-label={t("common:title")}>
          <WordLogo height={undefined} width={112} />
        </Link>
      }
      foot={<LanguageSwitcher dropdown />}
    >
      <SideMenuGroup title={t("menu.clients.title")} icon={<PersonIcon />}>
        <SideMenuLink to="/admin/clients" isActive={pathname === "/admin/clients" && view === null}>
          {t("menu.clients.all")}
        </SideMenuLink>
      </SideMenuGroup>
      <SideMenuGroup title={t("menu.consultations.title")} icon={<FolderIcon />}>
        <SideMenuLink to="/admin/consultations" isActive={pathname === "/admin/consultations" && view === null}>
          {t("menu.consultations.all")}
        </SideMenuLink>
        {hasPatientsCare && (
          <SideMenuLink to="/admin/patients-care">{t("menu.consultations.patientsCare")}</SideMenuLink>
        )}
      </SideMenuGroup>
      <SideMenuLink to="/admin/orders-to-create" icon={<ClipboardIcon />}>
        {t("menu.ordersToCreate")}
      </SideMenuLink>
      <SideMenuGroup title={t("menu.opsManager.title")} icon={<TableIcon />}>
        {queues
          .filter(({ text }) => text !== "publicInsurancesToValidate" || featureFlags.aiRamq)
          .map(({ path, text }) => (
            <SideMenuLink key={path} to={`/admin/ops-manager/${path}`}>
              {t(`menu.opsManager.${text}`)}
            </SideMenuLink>
          ))}
      </SideMenuGroup>
      <SideMenuGroup title={t("menu.reports.title")} icon={<ChartIcon />}>
        {reports.map(({ path, text }) => (
          <SideMenuLink key={path} to={`/admin/reports/${path}`}>
            {t(`menu.reports.${text}`)}
          </SideMenuLink>
        ))}
      </SideMenuGroup>
      <SideMenuLink to="/admin/price-quotes" icon={<DollarIcon />}>
        {t("menu.priceQuotes.title")}
      </SideMenuLink>
      <SideMenuGroup title={t("menu.faxes.title")} icon={<FaxIcon />}>
        {(["inbound", "outbound"] as const).map((direction) => (
          <SideMenuLink
            key={direction}
            to={`/admin/faxes?v=${direction}`}
            isActive={pathname === "/admin/faxes" && view === direction}
          >
            {t(`menu.faxes.${direction}`)}
          </SideMenuLink>
        ))}
      </SideMenuGroup>
    </SideMenu>
  );
});

const queues = [
  { path: "transfer-requests", text: "transferRequests" },
  { path: "accounts-to-create-in-logipharm", text: "accountsToCreateInLogipharm" },
  { path: "prescription-uploads", text: "prescriptionUploads" },
  { path: "prescription-renewal-requests", text: "prescriptionRenewalRequests" },
  { path: "refill-requests", text: "refillRequests" },
  { path: "orders", text: "orders" },
  { path: "patients-to-call", text: "patientsToCall" },
  { path: "public-insurances-to-validate", text: "publicInsurancesToValidate" },
] as const;

const reports = [
  { path: "shipments", text: "shipments" },
  { path: "daily-shipments", text: "dailyShipments" },
  { path: "upcoming-shipments", text: "upcomingShipments" },
  { path: "orphaned-services", text: "orphanedServices" },
] as const;
