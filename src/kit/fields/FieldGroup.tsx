import type { ReactNode } from "react";
import { FieldContainer } from "./FieldContainer";
import { FieldLabel } from "./FieldLabel";

interface FieldGroupProps {
  label: string;
  children: ReactNode;
}

/** What stands together under one label in a form. */
export function FieldGroup({ label, children }: FieldGroupProps) {
  return (
    <FieldContainer role="group" aria-label={label}>
      <FieldLabel>{label}</FieldLabel>
      {children}
    </FieldContainer>
  );
}
