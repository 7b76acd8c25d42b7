import { useOwnUid } from "@/core/session/useOwnUid";
import { formatName, type PersonName } from "@/core/utilities/formatName";
import { RecordNumber } from "@/kit/typography/RecordNumber";
import { SectionTitle } from "@/kit/typography/SectionTitle";

interface RequestOwnerLineProps {
  id: number;
  patient: (PersonName & { uid: string; owned_patient_groups: readonly unknown[] }) | null;
}

/** The number of a request, with a name where requests of several people come together. */
export function RequestOwnerLine({ id, patient }: RequestOwnerLineProps) {
  const uid = useOwnUid();
  const isNamed = patient && (patient.owned_patient_groups.length > 0 || patient.uid !== uid);
  return (
    <SectionTitle>
      {isNamed && `${formatName(patient)} - `}
      <RecordNumber>#{id}</RecordNumber>
    </SectionTitle>
  );
}
