/*
 * Writes a client's contact preferences as two lines, the methods and the periods, with a warning
 * tag in place of the methods when the phone is the only one.
 */
import { useTranslation } from "react-i18next";
import { titleCase } from "@/core/utilities/titleCase";
import { readCommunicationPreferences } from "@/domain/clients/communicationPreferences";
import { Tag } from "@/kit/feedback/Tag";
import { PhoneIcon } from "@/kit/icons/pictures";

/** How and when to reach a client, as their record has it. */
export function CommunicationPreferencesText({ preferences }: { preferences: unknown }) {
  const { t } = useTranslation("adminClients");
  const { methods, periods } = readCommunicationPreferences(preferences);
  // Phone beside another method doesn't count, and neither does an empty list, which leaves the
  // line blank.
  const isPhoneOnly = methods.length === 1 && methods[0] === "phone";

  return (
    <>
      {isPhoneOnly ? (
        <Tag type="warning">
          <PhoneIcon className="orpix-icon" /> {t("profile.phoneOnly")}
        </Tag>
      ) : (
        <div>{methods.map(titleCase).join(", ")}</div>
      )}
      <div>{periods.map(titleCase).join(", ")}</div>
    </>
  );
}
