/*
 * Posts the client's uid to the server, which is asked to mail the sign-in link, and shows the
 * button as loading while the request runs.
 */
import { useTranslation } from "react-i18next";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";

interface EmailMagicLinkButtonProps {
  uid: string;
  email: string;
}

/** Sends a client a link that signs them in, so that they can choose a password. */
export function EmailMagicLinkButton({ uid, email }: EmailMagicLinkButtonProps) {
  const { t } = useTranslation("adminClients");
  const { functionsApiClient } = useFunctionsApi();
  const { runAction, isRunning } = useRunningAction();

  // Only the uid is sent. The email goes no further than the success message, so it tells staff
  // the address on the record they are looking at.
  const send = () =>
    runAction(() => functionsApiClient.post("/auth/jwt/email", { uid }), {
      messages: { success: t("emailMagicLinkSuccessful", { email }) },
    });

  return (
    <Button compact basic loading={isRunning} onClick={send}>
      {t("emailMagicLink")}
    </Button>
  );
}
