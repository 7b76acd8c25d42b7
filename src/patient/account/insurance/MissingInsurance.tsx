import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { IllustratedEmptyState } from "@/kit/layout/IllustratedEmptyState";
import { LocalizedIonLink } from "@/kit/links/LocalizedIonLink";

interface MissingInsuranceProps {
  id: string;
  title: string;
  /** It is not known yet whether there is one. */
  loading: boolean;
}

/** An old link may lead to an insurance that was removed. */
export function MissingInsurance({ id, title, loading }: MissingInsuranceProps) {
  const { t } = useTranslation("common");
  return (
    <ChildPageLayout id={id} title={title} backRoute="insurances" loading={loading}>
      <IllustratedEmptyState title={t("notFound.oh")} text={t("notFound.subtitle")}>
        <Button as={LocalizedIonLink} to="insurances" primary>
          {t("insurance:titles.insurance")}
        </Button>
      </IllustratedEmptyState>
    </ChildPageLayout>
  );
}
