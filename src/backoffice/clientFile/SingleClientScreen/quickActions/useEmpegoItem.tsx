/*
 * Builds one menu entry that takes one of two forms, depending on whether the query finds an
 * account for the client. With an account it fetches the address of a new follow-up and opens it;
 * without one it creates the account and opens the address that comes back. After a creation the
 * query is read again, and its answer turns the entry into the first form.
 */
import { useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { requestPath } from "@/core/functions/requestPath";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import type { RunAction } from "@/kit/actions/useRunningAction";
import { PersonAddIcon, SearchIcon } from "@/kit/icons/pictures";
import { openPageWhenReady } from "@/kit/links/openPageWhenReady";
import type { DropdownMenuItem } from "@/kit/modals/DropdownMenu";
import type { ClientRecord } from "../../ClientRecord";
import { canBeSentOn } from "./canBeSentOn";
import { getEmpegoPatientIdByPatientUidDocument } from "./QuickActionsMenu.generated";
import { readAccountAgain } from "./readAccountAgain";

/** The client at the follow-up platform, where a new follow-up begins, or the way to get them there. */
export function useEmpegoItem(client: ClientRecord, runAction: RunAction): DropdownMenuItem {
  const { t } = useTranslation("adminClients");
  const { functionsApiClient } = useFunctionsApi();
  const { data, refetch } = useQuery(getEmpegoPatientIdByPatientUidDocument, {
    variables: { patientUid: client.uid },
  });
  // Undefined both while the query is under way and when there is no account; the disabled check
  // further down tells the two apart by looking at data itself.
  const empegoId = data?.empego_account_by_pk?.empego_patient_id;

  // Stands after the hooks, since an early return above them would change their order between
  // renders.
  if (empegoId) {
    const path = requestPath`/adminHttp/empego/followUpCreationUrl/${empegoId}`;
    // Called anew on each click, so the address is not kept from one follow-up to the next.
    const getAddress = async () => (await functionsApiClient.get<string>(path)).data;
    return {
      key: "empego",
      label: t("empego.view"),
      icon: <SearchIcon />,
      onClick: () => runAction(() => openPageWhenReady(getAddress)),
    };
  }

  const create = async () => {
    const { data: address } = await functionsApiClient.post<string>("/adminHttp/empego/patient", {
      patientUid: client.uid,
    });
    return address;
  };
  return {
    key: "empego",
    label: t("empego.create"),
    icon: <PersonAddIcon />,
    // Until the answer is there the client may have one already.
    disabled: !data || !canBeSentOn(client),
    onClick: () =>
      runAction(() => openPageWhenReady(create), {
        messages: { error: t("empego.requestFailed") },
        // Runs whether the creation succeeded or not, and waits a second before asking again.
        finally: () => readAccountAgain(refetch),
      }),
  };
}
