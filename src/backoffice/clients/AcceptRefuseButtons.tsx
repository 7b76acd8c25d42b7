/*
 * Shows an accept and a refuse button that share one runner, so starting either disables both. The
 * caller supplies what each does.
 */
import { useState } from "react";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { IconButton } from "@/kit/buttons/IconButton";
import { CheckIcon, CloseIcon } from "@/kit/icons/pictures";
import styles from "./AcceptRefuseButtons.module.css";

interface AcceptRefuseButtonsProps {
  accept: () => Promise<unknown>;
  refuse: () => Promise<unknown>;
  disabled?: boolean;
}

/** Decides on something a patient has sent. While one decision is on its way, the other can't be taken. */
export function AcceptRefuseButtons({ accept, refuse, disabled }: AcceptRefuseButtonsProps) {
  const { runAction, isRunning } = useRunningAction();
  // Remembers which button was pressed, so that only that one shows as loading. It isn't cleared
  // afterwards, which is why loading also asks for isRunning.
  const [decision, setDecision] = useState<"accept" | "refuse">();
  const getProps = (name: "accept" | "refuse", decide: () => Promise<unknown>) => ({
    compact: true,
    disabled: disabled || isRunning,
    loading: isRunning && decision === name,
    // The name is set before the action starts, so the right button shows it.
    onClick: () => {
      setDecision(name);
      runAction(decide);
    },
  });

  return (
    <span className={styles.buttons}>
      <IconButton label="Accept" icon={<CheckIcon width={18} height={18} />} {...getProps("accept", accept)} />
      <IconButton label="Refuse" icon={<CloseIcon width={18} height={18} />} {...getProps("refuse", refuse)} />
    </span>
  );
}
