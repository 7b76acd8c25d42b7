import styles from "./FamilyMember.module.css";

interface FamilyMemberProps {
  fullName: string;
  /** What they are to the client. */
  role: string;
}

/** One of a family, as the title of what belongs to them. */
export function FamilyMember({ fullName, role }: FamilyMemberProps) {
  return (
    <span>
      {fullName}
      <span className={styles.role}>{role}</span>
    </span>
  );
}
