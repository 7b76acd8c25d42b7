/*
 * Offers to send a link for creating a password to the address of the account. Before sending, the
 * page shows an explanation and a footer button; afterwards a confirmation takes the place of
 * both. The address is escaped before it goes into the translated texts, so its characters are not
 * read as markup.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { requestPath } from "@/core/functions/requestPath";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { escapeMarkup } from "@/kit/escapeMarkup";
import { AlertMessages } from "@/kit/feedback/AlertMessages";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { RichText } from "@/kit/RichText";
import { Paragraph } from "@/kit/typography/Paragraph";

/** Whoever signs in by Google and the like has no password that could be changed: a link creates one. */
export function PasswordCreation({ email }: { email: string }) {
  const { t } = useTranslation("password");
  const { functionsApiClient } = useFunctionsApi();
  const { runAction, isRunning } = useRunningAction();
  // Switches the content and removes the footer together, so the link is requested once per visit.
  const [isSent, setIsSent] = useState(false);
  usePageTitle(t("title"));

  const send = () =>
    runAction(async () => {
      // The address is part of the path here, not of a request body.
      await functionsApiClient.post(requestPath`/forgotPassword/${email}`);
      // Skipped when the request throws, which leaves the button in place for a retry.
      setIsSent(true);
    });

  return (
    <ChildPageLayout
      id="password"
      title={t("title")}
      backRoute="account"
      footer={
        !isSent && (
          <FormFooterButtons
            next={{ type: "button", loading: isRunning, onClick: send, children: t("creation.sendLink") }}
          />
        )
      }
    >
      {isSent ? (
        <AlertMessages messages={{ success: t("creation.linkSent", { email: escapeMarkup(email) }) }} />
      ) : (
        <Paragraph>
          <RichText>{t("creation.explanation", { email: escapeMarkup(email) })}</RichText>
        </Paragraph>
      )}
    </ChildPageLayout>
  );
}
