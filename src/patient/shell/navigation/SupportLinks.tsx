/*
 * Lists four ways to get help: a page of questions, the chat, the phone and mail. The texts and
 * targets come from the translations, so they can change with the language. The phone number is
 * shown as translated, while its link changes to the normalized form once the helper for it has
 * loaded.
 */
import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { ChatIcon, MailIcon, PhoneIcon, QuestionIcon } from "@/kit/icons/pictures";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { SectionTitle } from "@/kit/typography/SectionTitle";
import { openChat } from "../chat/openChat";
import { usePageIsIdle } from "../usePageIsIdle";
import styles from "./SupportLinks.module.css";

/** Every way to reach somebody who helps. */
export function SupportLinks() {
  const { t } = useTranslation("common");
  const phone = t("support.phone");
  const dialledPhone = useInternationalForm(phone);
  const email = t("support.email");
  // Split only for display, so that a narrow box can break the line after the @. The text must
  // hold exactly one @, as further parts would not be shown; the link uses the whole text.
  const [mailbox, domain] = email.split("@");

  return (
    <section className={styles.box}>
      <SectionTitle className={styles.title}>{t("support.needHelp")}</SectionTitle>
      <ListContainer compact borderless>
        <ListItem type="external-link" href={t("support.url")} icon={<QuestionIcon />}>
          <span>{t("support.popularQuestions")}</span>
        </ListItem>
        <ListItem type="button" onClick={openChat} icon={<ChatIcon />}>
          <span>{t("support.chatWithUs")}</span>
        </ListItem>
        <ListItem type="external-link" href={`tel:${dialledPhone}`} icon={<PhoneIcon />}>
          <span>{phone}</span>
        </ListItem>
        <ListItem type="external-link" href={`mailto:${email}`} icon={<MailIcon />}>
          <span>
            {mailbox}@<wbr />
            {domain}
          </span>
        </ListItem>
      </ListContainer>
    </section>
  );
}

/** Telephones understand both forms, so the page doesn't wait for the numbering plans of the world. */
function useInternationalForm(phone: string) {
  // The result is kept with the number it was made from, so that a result for another number can
  // be told apart.
  const [form, setForm] = useState({ phone, international: phone });
  const isPageIdle = usePageIsIdle();

  useEffect(() => {
    // Runs again when the page turns idle or the number changes. If the import fails, the error is
    // reported and the link keeps the number as written.
    if (!isPageIdle) return;
    import("@/core/utilities/phoneNumberHelpers")
      .then(({ normalizePhoneNumberOrKeep }) => setForm({ phone, international: normalizePhoneNumberOrKeep(phone) }))
      .catch(reportError);
  }, [isPageIdle, phone]);

  // After a change from number A to B the state still holds A, so B is returned as written until
  // its own form has come.
  return form.phone === phone ? form.international : phone;
}
