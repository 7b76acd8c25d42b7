import type { ReactNode } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import styles from "./StepStrip.module.css";
import { Tag } from "./Tag";

interface Step {
  label?: ReactNode;
  /** Colours the step; without it the step is still to come. */
  type?: TagType;
}

interface StepStripProps {
  /** In order, always as many. */
  steps: readonly Step[];
  large?: boolean;
  className?: string;
}

/** How far something has come, in one row: arrows with a label each, or bare segments when the steps have none. */
export function StepStrip({ steps, large, className }: StepStripProps) {
  if (steps.every(({ label }) => !label)) {
    return (
      // What a segment says stands in words beside it.
      <div aria-hidden="true" className={joinClasses(styles.strip, styles.segments, className)}>
        {steps.map(({ type }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a step is its place in the row
          <span key={index} className={joinClasses(styles.segment, type && styles[type])} />
        ))}
      </div>
    );
  }

  return (
    <div className={joinClasses(styles.strip, className)}>
      {steps.map(({ label, type }, index) => {
        // The first step still to do stands out, those after it are muted.
        const isMuted = index > 0 && !type && !steps[index - 1]?.type;
        return (
          <Tag
            // biome-ignore lint/suspicious/noArrayIndexKey: a step is its place in the row
            key={index}
            arrow
            large={large}
            type={type ?? "default"}
            className={joinClasses(styles.step, isMuted && styles.muted)}
          >
            <span>{label}</span>
          </Tag>
        );
      })}
    </div>
  );
}
