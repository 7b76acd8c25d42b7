/*
 * Shows who a profile belongs to, as a single list item that links to the form for personal
 * information. The date of birth and the relationship get a labelled line each, and a line is left
 * out when its value is missing. Both are written in the current language.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { PersonIcon } from "@/kit/icons/pictures";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import type { config_relationship_type_enum } from "@/schema/generated/enumerations";

interface ProfileHeaderProps {
  uid: string;
  /**
   * May be empty; the title of the personal information then takes its place, so that the link
   * still has a text.
   */
  name: string;
  dateOfBirth: string | null;
  /** To the signed-in patient; null for the patient. */
  relation: config_relationship_type_enum | null;
}

/** Who it is; leads to where that is changed. */
export function ProfileHeader({ uid, name, dateOfBirth, relation }: ProfileHeaderProps) {
  const { t } = useTranslation("account");
  const language = useLanguage();
  return (
    <ListContainer>
      <ListItem type="localized-link" to="profile-personal-information" params={{ uid }} icon={<PersonIcon />}>
        <span>{name || t("profile.personalInformation")}</span>
        {dateOfBirth && (
          <span>
            {t("common:labelWithColon", { label: t("profile.dateOfBirth") })}{" "}
            {formatDate(dateOfBirth, language, "full")}
          </span>
        )}
        {relation && (
          <span>
            {t("common:labelWithColon", { label: t("profile.relationship") })}{" "}
            {t(`family:relationshipType.${relation}`)}
          </span>
        )}
      </ListItem>
    </ListContainer>
  );
}
