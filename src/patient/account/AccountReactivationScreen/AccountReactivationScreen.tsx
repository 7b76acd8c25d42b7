/*
 * Offers a returning patient two ways on: to reactivate the account or to log out. The main button
 * runs `reactivate` through `runAction`, whose `isRunning` keeps the button in its loading state.
 * Success ends in a full page load of the home route, while a failure throws before that and
 * leaves the patient here.
 */
import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router-dom";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useOwnUid } from "@/core/session/useOwnUid";
import { formatName } from "@/core/utilities/formatName";
import { sleep } from "@/core/utilities/sleep";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { IconTile } from "@/kit/icons/IconTile";
import { HeartIcon } from "@/kit/icons/pictures";
import { PageHeader } from "@/kit/layout/PageHeader";
import { PageLayout } from "@/kit/layout/PageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { PageTitle } from "@/kit/typography/PageTitle";
import { Paragraph } from "@/kit/typography/Paragraph";
import type { MyProfilePatient } from "../../profile/useMyProfileQuery";
import { ReactivateAccountDocument } from "./AccountReactivationScreen.generated";

/** The only page of a patient who has left the pharmacy: the way back. */
export function AccountReactivationScreen({ profileData }: { profileData: Pick<MyProfilePatient, "first_name"> }) {
  const { t } = useTranslation("common");
  const uid = useOwnUid();
  const { getRouteByName } = useLocalizedRoutes();
  const [reactivateAccount] = useMutation(ReactivateAccountDocument);
  const navigate = useNavigate();
  const { runAction, isRunning } = useRunningAction();
  // The first name is formatted alone, as it is the one part of the profile that is passed in. If
  // nothing comes out, the title falls back to a greeting without a name.
  const first_name = formatName({ first_name: profileData.first_name });
  usePageTitle(t("accountReactivation.title"));

  const reactivate = async () => {
    // The mutation is sent after this wait, so the button stays busy for longer than the request
    // itself takes.
    await sleep(1000);
    const { data } = await reactivateAccount({ variables: { uid } });
    // A mutation can succeed without changing a row. An empty `returning` has to count as a
    // failure, or the patient would be sent home with an account that is still closed.
    if (!data?.update_patient?.returning.length) throw new Error("No account was reactivated");
    // The whole face starts again, with an account that is open.
    window.location.assign(getRouteByName("home").path);
  };

  return (
    <PageLayout
      id="account-reactivation"
      title={t("accountReactivation.title")}
      footer={
        <FormFooterButtons
          next={{
            type: "button",
            loading: isRunning,
            onClick: () => runAction(reactivate),
            children: t("accountReactivation.reactivateMyAccount"),
          }}
          cancel={{
            // Cancelling signs the patient out, since without a reactivation there is no other
            // page to go back to.
            onClick: () => navigate(getRouteByName("logout").path),
            children: t("accountReactivation.cancel"),
          }}
        />
      }
    >
      <PageHeader
        icon={
          <IconTile>
            <HeartIcon />
          </IconTile>
        }
      >
        <PageTitle>
          {first_name ? t("accountReactivation.hiAgainFirstName", { first_name }) : t("accountReactivation.hiAgain")}
        </PageTitle>
        <Paragraph centered>{t("accountReactivation.description")}</Paragraph>
      </PageHeader>
    </PageLayout>
  );
}
