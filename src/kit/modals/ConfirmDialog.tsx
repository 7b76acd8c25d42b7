import type { ReactNode } from "react";
import { TextButton } from "@/kit/buttons/TextButton";
import { IconTile } from "@/kit/icons/IconTile";
import { WarningIcon } from "@/kit/icons/pictures";
import { Dialog } from "./Dialog";

interface ConfirmDialogProps {
  open: boolean;
  /** In place of the warning sign. */
  icon?: ReactNode;
  title: ReactNode;
  /** What follows from a yes. */
  children?: ReactNode;
  dismissLabel: string;
  confirmLabel: string;
  /** The answer is being carried out: there is no second one. */
  isProcessing?: boolean;
  /** Nothing changes. Also when the dialog is closed in any other way. */
  onDismiss: () => void;
  onConfirm: () => void;
}

/** Asks once more before something ends that cannot be taken back. */
export function ConfirmDialog({
  icon = (
    <IconTile type="danger">
      <WarningIcon />
    </IconTile>
  ),
  dismissLabel,
  confirmLabel,
  isProcessing,
  onDismiss,
  onConfirm,
  ...dialog
}: ConfirmDialogProps) {
  return (
    <Dialog
      {...dialog}
      icon={icon}
      onClose={() => !isProcessing && onDismiss()}
      buttons={[
        <TextButton key="dismiss" color="secondary" disabled={isProcessing} onClick={onDismiss}>
          {dismissLabel}
        </TextButton>,
        <TextButton key="confirm" color="red" disabled={isProcessing} onClick={onConfirm}>
          {confirmLabel}
        </TextButton>,
      ]}
    />
  );
}
