import { useTranslation } from "react-i18next";
import { Notice } from "@/kit/feedback/Notice";
import { SignInFailure } from "../SignInFailure";
import { isRefusedLeadLink } from "./useAcquisitionLeadTokenSignIn";

/** Why the link in a lead's e-mail did not sign them in. */
export function LeadLinkFailure({ error }: { error: unknown }) {
  const { t } = useTranslation("login");
  if (!isRefusedLeadLink(error)) return <SignInFailure error={error} />;
  return (
    <div role="alert">
      <Notice type="warning" icon="warning">
        {t("acquisitionLead.linkRefused")}
      </Notice>
    </div>
  );
}
