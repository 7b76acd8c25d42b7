/*
 * Explains what deleting the account means and carries it out after a second confirmation. The
 * footer button only opens the dialog; the dialog's own button starts deleteAccount, which sends
 * the request and then goes to the logout route with a success message. A query for the orders
 * under way feeds the dialog, so that the patient reads their numbers before confirming.
 * isAccountGone settles whether the deletion took place by asking the sign-in service.
 */
import { useQuery } from "@apollo/client/react";
import type { User } from "firebase/auth";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router-dom";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { Notice } from "@/kit/feedback/Notice";
import { IconTile } from "@/kit/icons/IconTile";
import { WarningIcon } from "@/kit/icons/pictures";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { PageHeader } from "@/kit/layout/PageHeader";
import { Section } from "@/kit/layout/Section";
import { useGoBack } from "@/kit/layout/useGoBack";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { ConfirmDialog } from "@/kit/modals/ConfirmDialog";
import { RichText } from "@/kit/RichText";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import { PageTitle } from "@/kit/typography/PageTitle";
import { GetOrdersUnderWayDocument } from "./DeleteAccountScreen.generated";

/** The way out of the pharmacy, for good. */
export function DeleteAccountScreen() {
  const { t } = useTranslation("account");
  const navigate = useNavigate();
  const goBack = useGoBack("account");
  const { getRouteByName } = useLocalizedRoutes();
  const { functionsApiClient } = useFunctionsApi();
  const { runAction, isRunning } = useRunningAction();
  const [isAsked, setIsAsked] = useState(false);
  const { data, error } = useQuery(GetOrdersUnderWayDocument, { variables: { uid: useOwnUid() } });
  // Orders 12 and 15 become "#12, #15". No orders give an empty string and a pending query gives
  // undefined; both are falsy, so the dialog leaves out the sentence about orders.
  const orders = data?.patient_by_pk?.orders_under_way.map(({ id }) => `#${id}`).join(", ");
  usePageTitle(t("menu.deleteAccount"));

  // Reads the user before sending and passes that same object to the check, because currentUser
  // becomes null as soon as the session ends.
  const deleteAccount = () => {
    // Nobody is signed in any more where the page hears of it before the answer comes, or gets lost.
    const { currentUser } = getFirebaseAuth();
    return runAction(
      async () => {
        // The first function requests the deletion, the second tells from the user's state whether
        // the account is already gone.
        await sendOrFind(
          () => functionsApiClient.post("/patientHttp/deleteAccount"),
          () => isAccountGone(currentUser),
        );
        // Signing out also leaves nothing of the person behind in this browser.
        const messages = { success: t("deleteAccount.deleted") };
        // The message travels in the navigation state, since this page is left behind. With
        // replace, the back button does not return to the deletion page.
        navigate(getRouteByName("logout").path, { replace: true, state: { messages } });
      },
      {
        messages: { failed: t("deleteAccount.error") },
        // Closes the dialog after a failure too, so another attempt has to be confirmed anew.
        finally: () => setIsAsked(false),
      },
    );
  };

  return (
    <ChildPageLayout
      id="delete-account"
      title={t("menu.deleteAccount")}
      backRoute="account"
      footer={
        <FormFooterButtons
          next={{
            type: "button",
            critical: true,
            // Deletes nothing yet. The dialog's confirm button stays busy until the query has
            // answered or failed; an error releases it, so a failed lookup of orders does not
            // block the deletion.
            onClick: () => setIsAsked(true),
            children: t("deleteAccount.deleteMyAccount"),
          }}
          cancel={{ onClick: goBack, children: t("deleteAccount.cancel") }}
        />
      }
    >
      <PageHeader
        icon={
          <IconTile type="danger">
            <WarningIcon />
          </IconTile>
        }
      >
        <PageTitle>{t("deleteAccount.deleteYourAccount")}</PageTitle>
      </PageHeader>
      <Section>
        <RichText>{t("deleteAccount.details")}</RichText>
      </Section>
      <Notice icon="question">{t("deleteAccount.dataRetentionDisclaimer")}</Notice>
      <ConfirmDialog
        open={isAsked}
        title={t("deleteAccount.irreversibilityWarning")}
        dismissLabel={t("deleteAccount.cancel")}
        confirmLabel={t("deleteAccount.deleteForever")}
        // Nobody leaves before the orders under way were named.
        isProcessing={isRunning || (!data && !error)}
        onDismiss={() => setIsAsked(false)}
        onConfirm={deleteAccount}
      >
        {orders && <RichText>{t("deleteAccount.ordersUnderWay", { orders })}</RichText>}
        <RichText>{t("deleteAccount.irreversibilityDisclaimer")}</RichText>
      </ConfirmDialog>
    </ChildPageLayout>
  );
}

/** The sign-in service no longer knows anybody whose account was closed. */
async function isAccountGone(user: User | null) {
  // A reload that succeeds gives undefined, and so does a null user: neither proves that the
  // account is gone. A rejected reload gives its error code, and only the two codes below count. A
  // network failure such as "auth/network-request-failed" therefore answers false.
  const refusal = await user?.reload().catch(({ code }: { code?: string }) => code);
  return refusal === "auth/user-token-expired" || refusal === "auth/user-not-found";
}
