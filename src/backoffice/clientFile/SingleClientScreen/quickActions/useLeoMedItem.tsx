/*
 * Builds one menu entry that either links to the client's page at the platform or creates a
 * subject for them there. The query by patient uid decides which, and it is read again after each
 * attempt to create. Viewing is a plain link, so it doesn't go through the shared runner; creating
 * does.
 */
import { useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { outsideAddresses } from "@/core/outsideAddresses";
import type { RunAction } from "@/kit/actions/useRunningAction";
import { PersonAddIcon, SearchIcon } from "@/kit/icons/pictures";
import type { DropdownMenuItem } from "@/kit/modals/DropdownMenu";
import type { ClientRecord } from "../../ClientRecord";
import { canBeSentOn } from "./canBeSentOn";
import { getLeoMedSubjectIdByPatientUidDocument } from "./QuickActionsMenu.generated";
import { readAccountAgain } from "./readAccountAgain";

/** The client at the questionnaire platform, or the way to get them there. */
export function useLeoMedItem(client: ClientRecord, runAction: RunAction): DropdownMenuItem {
  const { t } = useTranslation("adminClients");
  const { functionsApiClient } = useFunctionsApi();
  const { data, refetch } = useQuery(getLeoMedSubjectIdByPatientUidDocument, {
    variables: { patientUid: client.uid },
  });
  // A missing id can mean that the query hasn't answered yet or that there is no account, so the
  // create form also checks data before it lets itself be pressed.
  const subjectId = data?.leomed_account_by_pk?.leomed_subject_id;

  if (subjectId) {
    // Without a configured site the entry is disabled and has no link. With one, subject "12"
    // leads to the path /subjects/12/overview on it.
    const site = outsideAddresses.leomed;
    return {
      key: "leomed",
      label: t("leomed.view"),
      icon: <SearchIcon />,
      disabled: !site,
      href: site && `${site}/subjects/${subjectId}/overview`,
    };
  }

  const create = () => functionsApiClient.post("/adminHttp/leomed/createSubject", { patientUid: client.uid });
  return {
    key: "leomed",
    label: t("leomed.create"),
    icon: <PersonAddIcon />,
    // Until the answer is there the client may have one already.
    disabled: !data || !canBeSentOn(client),
    // No page opens after a creation, unlike at the follow-up platform, so a success message tells
    // staff that it worked.
    onClick: () =>
      runAction(create, {
        messages: { success: t("leomed.requestSuccess"), error: t("leomed.requestFailed") },
        finally: () => readAccountAgain(refetch),
      }),
  };
}
