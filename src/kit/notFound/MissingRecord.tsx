import { useTranslation } from "react-i18next";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { Button } from "@/kit/buttons/Button";
import { IllustratedEmptyState } from "@/kit/layout/IllustratedEmptyState";
import { LocalizedIonLink } from "@/kit/links/LocalizedIonLink";

export interface MissingRecordProps {
  /** Leads to the records there are. */
  to: RouteName;
  label: string;
}

/** Fills the page of a record that isn't there: an old link may lead to one that was removed. */
export function MissingRecord({ to, label }: MissingRecordProps) {
  const { t } = useTranslation("common");
  return (
    <IllustratedEmptyState title={t("notFound.oh")} text={t("notFound.subtitle")}>
      <Button as={LocalizedIonLink} to={to} primary>
        {label}
      </Button>
    </IllustratedEmptyState>
  );
}
