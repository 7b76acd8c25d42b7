/*
 * Turns a list of steps into timeline entries. The position of the current step decides the rest:
 * entries before it are past, those after it are coming, and it alone shows its details. The
 * marker follows from the accent of the current step, unless the step is half done.
 */
import { useTranslation } from "react-i18next";
import { CheckCircleIcon, ClockIcon, CloseCircleIcon } from "@/kit/icons/pictures";
import { Timeline, TimelineItem } from "@/kit/lists/Timeline";
import { RichText } from "@/kit/RichText";
import { ToBeCompletedIcon } from "../ToBeCompletedIcon";
import type { ConsultationStep } from "./consultationSteps";

const currentMarkers = { success: CheckCircleIcon, danger: CloseCircleIcon, info: ClockIcon };

/** What is done, what is under way and what is still to come. Without a current step all are still to come. */
export function ConsultationTimeline({ steps }: { steps: readonly ConsultationStep[] }) {
  const { t } = useTranslation("consultations");
  // Without a current step this is -1, which is below every index, so getState answers "coming"
  // for all. If two steps were marked, only the first would count.
  const currentIndex = steps.findIndex(({ isCurrent }) => isCurrent);

  return (
    <Timeline>
      {steps.map(({ text, details, program = "", accent = "success", isHalfDone }, index) => {
        const isCurrent = index === currentIndex;
        // The capital matters: JSX takes a lower-case name for an HTML element.
        const Marker = getMarker(isCurrent ? accent : undefined, isHalfDone);
        return (
          <TimelineItem
            key={text}
            icon={<Marker />}
            title={t(`timelineEvents.${text}`)}
            state={getState(index, currentIndex)}
            tone={accent}
          >
            {isCurrent && details && (
              <p>
                <RichText>{t(`timelineEvents.${details}`, { program })}</RichText>
              </p>
            )}
          </TimelineItem>
        );
      })}
    </Timeline>
  );
}

function getState(index: number, currentIndex: number) {
  if (index === currentIndex) return "current";
  return index < currentIndex ? "past" : "coming";
}

/**
 * Half done goes before the accent: an open questionnaire is current with accent "info", yet gets
 * the half-full circle and not the clock. A step that is not current comes with undefined and gets
 * the check, even when it is still to come.
 */
function getMarker(currentAccent: keyof typeof currentMarkers | undefined, isHalfDone: boolean | undefined) {
  if (isHalfDone) return ToBeCompletedIcon;
  return currentAccent ? currentMarkers[currentAccent] : CheckCircleIcon;
}
