/*
 * Loads the lockers and shows them on a map, with the selected one written out below. The
 * selection is an id kept here and looked up in the loaded list; the parent hears of it through
 * onLockerSelected, after a click or when the first locker steps in.
 */
import { useQuery } from "@apollo/client/react";
import { useEffect, useEffectEvent, useState } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { LockerLabel } from "@/domain/delivery/LockerLabel";
import { LockersMap } from "@/domain/delivery/LockersMap";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { NamedIcon } from "@/kit/icons/NamedIcon";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { GetLockersDocument } from "./GetLockers.generated";
import type { locker_fieldsFragment } from "./LockerFields.generated";

interface LockerPickerProps {
  initialLockerId?: string | null;
  /** Also hears of the first locker, which is selected while nobody has chosen one that is still there. */
  onLockerSelected: (locker: locker_fieldsFragment) => void;
}

/** Where parcels can be picked up, on a map. */
export function LockerPicker({ initialLockerId, onLockerSelected }: LockerPickerProps) {
  const { data, error, refetch } = useQuery(GetLockersDocument);
  const [chosenId, setChosenId] = useState(initialLockerId);
  const lockers = data?.locker ?? [];
  const selected = lockers.find(({ id }) => id === chosenId) ?? lockers[0];

  const select = (locker: locker_fieldsFragment) => {
    setChosenId(locker.id);
    onLockerSelected(locker);
  };

  // Set only when the first locker stands in for the choice. With lockers A and B and chosenId C,
  // A is selected and reported; select then stores A, the ids match and this becomes undefined, so
  // the effect doesn't report again. An initial id that is in the list is never reported.
  const selectedForPatient = selected?.id === chosenId ? undefined : selected;
  const reportSelected = useEffectEvent(select);
  useEffect(() => {
    if (selectedForPatient) reportSelected(selectedForPatient);
  }, [selectedForPatient]);

  if (!data && error) return <RetryNotice onRetry={() => refetch().catch(reportError)} />;

  return (
    <>
      <LockersMap lockers={lockers} selectedId={selected?.id} onSelect={select} />
      {selected && (
        <ListContainer>
          <ListItem icon={<NamedIcon name="pick-up" />}>
            <LockerLabel locker={selected} />
          </ListItem>
        </ListContainer>
      )}
    </>
  );
}
