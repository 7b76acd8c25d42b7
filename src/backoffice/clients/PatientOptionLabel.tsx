/*
 * Renders a search result with its name, badges and personal details. A patient carries the
 * details directly and gets a status badge; a lead's are read from its payload, and it gets its
 * origin and, if present, its program.
 */
import { OriginBadge } from "./OriginBadge";
import type { PatientOption } from "./PatientOption";
import styles from "./PatientOptionLabel.module.css";
import { PatientStatusBadge } from "./PatientStatusBadge";
import { ProgramBadge } from "./ProgramBadge";
import { readLeadDetails } from "./readLeadDetails";

/** Tells people of one name apart. */
export function PatientOptionLabel({ option: { label, value } }: { option: PatientOption }) {
  // TypeScript narrows value through this constant, both in the next line and in the markup.
  const isPatient = value.__typename === "patient";
  const { email, health_insurance_number, birthday } = isPatient ? value : readLeadDetails(value.payload);
  // Missing parts are dropped before joining, so a birthday alone stands without a slash.
  return (
    <>
      <span className={styles.name}>
        {label}
        <span className={styles.badges}>
          {isPatient ? (
            <PatientStatusBadge status={value.status} />
          ) : (
            <>
              <OriginBadge origin={value.origin} />
              {value.program && <ProgramBadge program={value.program} />}
            </>
          )}
        </span>
      </span>
      <span className={styles.detail}>{email}</span>
      <em className={styles.detail}>{[health_insurance_number, birthday].filter(Boolean).join(" / ")}</em>
    </>
  );
}
