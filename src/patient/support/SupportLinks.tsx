/*
 * Lists the ways to get help: common questions, chat, phone and email. The address, phone number
 * and email come from the translations, so each language can have its own, and the links are built
 * from the very strings that are shown. The chat entry opens the same chat as the messages page.
 */
import { useTranslation } from "react-i18next";
import { getPhoneLink } from "@/core/utilities/getPhoneLink";
import { ChatIcon, MailIcon, PhoneIcon, QuestionIcon } from "@/kit/icons/pictures";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { SectionTitle } from "@/kit/typography/SectionTitle";
import { openChat } from "./chat/openChat";
import styles from "./SupportLinks.module.css";

interface SupportLinksProps {
  /** The chat starts with the pages of a patient; where they have failed there is none. */
  withoutChat?: boolean;
}

/** Every way to reach somebody who helps. */
export function SupportLinks({ withoutChat }: SupportLinksProps) {
  const { t } = useTranslation("common");
  const phone = t("support.phone");
  const email = t("support.email");
  const [mailbox, domain] = email.split("@");

  return (
    <section className={styles.box}>
      <span className={styles.picture}>
        <ChatIcon width={24} height={24} />
      </span>
      <SectionTitle className={styles.title}>{t("support.needHelp")}</SectionTitle>
      <ListContainer compact borderless>
        <ListItem type="external-link" href={t("support.url")} icon={<QuestionIcon />}>
          <span>{t("support.popularQuestions")}</span>
        </ListItem>
        {!withoutChat && (
          <ListItem type="button" onClick={openChat} icon={<ChatIcon />}>
            <span>{t("support.chatWithUs")}</span>
          </ListItem>
        )}
        <ListItem type="external-link" href={getPhoneLink(phone)} icon={<PhoneIcon />}>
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
