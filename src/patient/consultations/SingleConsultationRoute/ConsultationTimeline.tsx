import { useTranslation } from "react-i18next";
import { CheckCircleIcon, ClockIcon, CloseCircleIcon } from "@/kit/icons/pictures";
import { RichText } from "@/kit/RichText";
import { joinClasses } from "@/kit/theme/joinClasses";
import { ToBeCompletedIcon } from "../ToBeCompletedIcon";
import styles from "./ConsultationTimeline.module.css";
import type { ConsultationStep } from "./consultationSteps";

const currentMarkers = { success: CheckCircleIcon, danger: CloseCircleIcon, info: ClockIcon };

/** What is done, what is under way and what is still to come. Without a current step all are still to come. */
export function ConsultationTimeline({ steps }: { steps: readonly ConsultationStep[] }) {
  const { t } = useTranslation("consultations");
  const currentIndex = steps.findIndex(({ isCurrent }) => isCurrent);

  return (
    <ol className={joinClasses(styles.timeline, currentIndex >= 0 && styles.begun)}>
      {steps.map(({ text, details, program = "", accent = "success", isHalfDone }, index) => {
        const isCurrent = index === currentIndex;
        const Marker = getMarker(isCurrent ? accent : undefined, isHalfDone);
        return (
          <li
            key={text}
            aria-current={isCurrent ? "step" : undefined}
            className={joinClasses(
              styles.step,
              index < currentIndex && styles.past,
              isCurrent && joinClasses(styles.current, styles[accent]),
            )}
          >
            <span className={styles.marker}>
              <Marker />
            </span>
            <div className={styles.text}>
              <p className={styles.title}>{t(`timelineEvents.${text}`)}</p>
              {isCurrent && details && (
                <p>
                  <RichText>{t(`timelineEvents.${details}`, { program })}</RichText>
                </p>
              )}
            </div>
          </li>
        );
      })}
    </ol>
  );
}

function getMarker(currentAccent: keyof typeof currentMarkers | undefined, isHalfDone: boolean | undefined) {
  if (isHalfDone) return ToBeCompletedIcon;
  return currentAccent ? currentMarkers[currentAccent] : CheckCircleIcon;
}
