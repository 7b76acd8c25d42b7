/*
 * Draws the kit's tags, notices, alerts, spinners, toasts and banners in the variants they come
 * in. Lists of types are mapped to one component each, and the position in the list decides which
 * extras it gets, such as a title, an icon or a button, so that several combinations show in few
 * lines. The toasts are the exception: they appear when their button is pressed.
 */
import { useTranslation } from "react-i18next";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { useToast } from "@/kit/actions/useToast";
import { Banner } from "@/kit/buttons/Banner";
import { Button } from "@/kit/buttons/Button";
import { TextButton } from "@/kit/buttons/TextButton";
import { AlertMessages } from "@/kit/feedback/AlertMessages";
import { CountBadge } from "@/kit/feedback/CountBadge";
import { FatalErrorNotice } from "@/kit/feedback/FatalErrorNotice";
import { Loader } from "@/kit/feedback/Loader";
import { Notice, type NoticeType } from "@/kit/feedback/Notice";
import { type NoticeIcon, noticeIcons } from "@/kit/feedback/noticeIcons";
import { Spinner } from "@/kit/feedback/Spinner";
import { Tag } from "@/kit/feedback/Tag";
import { NamedIcon } from "@/kit/icons/NamedIcon";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import styles from "./FeedbackSpecimens.module.css";
import { Specimen, SpecimenGroup } from "./Specimen";

/**
 * Each name is at once the `type`, the React key and the visible text of its tag, so none may
 * stand here twice. The compiler refuses a name that `TagType` lacks, but doesn't notice when a
 * new one is left out here.
 */
const tagTypes: TagType[] = ["danger", "default", "info", "night", "none", "success", "turquoise", "warning"];
/**
 * The order counts, because the notices take their icon by index: `danger` gets `x`, `default`
 * gets `question`, `success` and `warning` get their namesakes and `info` gets `contact`. A type
 * put in the middle shifts the icons of those after it, and a sixth would find none.
 */
const noticeTypes: NoticeType[] = ["danger", "default", "success", "warning", "info"];

export function FeedbackSpecimens() {
  const { t } = useTranslation("common");
  // Both are called from click handlers and not while drawing; otherwise each new drawing would
  // bring up another toast.
  const { showSuccess, showError } = useToast();

  // Among the notices, even indexes 0, 2 and 4 have a title, and index 1 alone has a button, so
  // `default` shows a button without a title. The banners have five types but four background
  // icons: `turquoise`, at index 4, gets `undefined` and shows the look without one. It is also
  // the one with `onDismiss`, which does nothing, so the banner isn't removed from here. The alert
  // messages include an empty `warning` and a `success` with a tag inside its text.
  return (
    <SpecimenGroup title="Statuses and messages">
      <Specimen name="CountBadge" from="feedback">
        <CountBadge>12</CountBadge>
      </Specimen>
      <Specimen name="Tag" from="feedback">
        {tagTypes.map((type) => (
          <Tag key={type} type={type}>
            <NamedIcon name="cold" title="" /> {type}
          </Tag>
        ))}
        <Tag type="info" compact>
          compact
        </Tag>
        <Tag type="info" large>
          large
        </Tag>
        <div className={styles.strip}>
          <Tag type="success" arrow>
            {t("confirm")}
          </Tag>
          <Tag type="info" arrow>
            {t("next")}
          </Tag>
          <Tag type="default" arrow>
            {t("complete")}
          </Tag>
        </div>
      </Specimen>
      <Specimen name="Notice" from="feedback" stacked>
        {noticeTypes.map((type, index) => (
          <Notice
            key={type}
            type={type}
            icon={(["x", "question", "success", "warning", "contact"] as const)[index]}
            title={index % 2 ? undefined : t("completeYourProfile.banner.title")}
            actionButton={index === 1 && <TextButton>{t("modify")}</TextButton>}
          >
            {t("completeYourProfile.banner.content")}
          </Notice>
        ))}
      </Specimen>
      <Specimen name="noticeIcons" from="feedback">
        {Object.entries(noticeIcons).map(([name, Picture]) => (
          <Picture key={name} title={name as NoticeIcon} />
        ))}
      </Specimen>
      <Specimen name="AlertMessages, FatalErrorNotice, RetryNotice" from="feedback" stacked>
        <AlertMessages messages={{ error: t("unexpectedError"), success: `<b>${t("selected")}</b>`, warning: "" }} />
        <FatalErrorNotice />
        <RetryNotice onRetry={() => undefined} />
      </Specimen>
      <Specimen name="Spinner, Loader" from="feedback">
        <Spinner size={30} />
        <Loader padding={0} delay={0} />
      </Specimen>
      <Specimen name="useToast" from="actions">
        <Button onClick={() => showSuccess(t("selected"))}>showSuccess</Button>
        <Button onClick={() => showError(t("unexpectedError"))}>showError</Button>
      </Specimen>
      <Specimen name="Banner" from="buttons" stacked>
        {(["danger", "success", "warning", "info", "turquoise"] as const).map((type, index) => (
          <Banner
            key={type}
            type={type}
            title={t("profileCompletion.banner.title")}
            backgroundIcon={["warning", "plus", "person", "lightbulb"][index]}
            onDismiss={index === 4 ? () => undefined : undefined}
          >
            {t("profileCompletion.banner.content")}
          </Banner>
        ))}
      </Specimen>
    </SpecimenGroup>
  );
}
