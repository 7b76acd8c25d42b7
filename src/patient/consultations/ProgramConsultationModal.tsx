/*
 * Takes the patient through the questionnaire of one program. Opening the modal posts the program
 * to the functions API, and the questionnaire is mounted only once that has succeeded. `state`
 * follows this request, while `answers` follows what the questionnaire reports. Once the answers
 * are recorded, the queries that show consultations are refetched and the modal closes itself
 * after a moment.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { useRefetch } from "@/kit/data/useRefetch";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { ConsultationFormFrame } from "./questionnaire/ConsultationFormFrame";
import { timeForThanks } from "./questionnaire/timeForThanks";
import { WaitingForQuestionnaire } from "./questionnaire/WaitingForQuestionnaire";

interface ProgramConsultationModalProps {
  /** A code of `config_program_enum`. */
  programName: string;
  onClose?: () => void;
}

/** Begins a consultation in one program, or goes on with the one begun before: the patient answers its questions. */
export function ProgramConsultationModal({ programName, onClose = () => {} }: ProgramConsultationModalProps) {
  const { t } = useTranslation("consultations");
  const { functionsApiClient } = useFunctionsApi();
  const refetch = useRefetch<PatientQuery>();
  const [state, setState] = useState<"starting" | "started" | "failed">("starting");
  // "sent" makes the modal count as unsaved, since closing it could lose the report; "recorded"
  // lifts that and starts the closing.
  const [answers, setAnswers] = useState<"sent" | "recorded">();
  const isAnswered = answers === "recorded";

  // Serves both the first attempt and the retry. It catches its own failure, so neither caller has
  // to handle a rejection.
  const start = async () => {
    setState("starting");
    try {
      await functionsApiClient.post("/patientHttp/consultations", { program: programName });
      setState("started");
    } catch (error) {
      reportError(error);
      setState("failed");
    }
  };

  // As an effect event it needs no dependency, so the request is posted on mounting and not at
  // later renders. `void` drops the promise, because an effect may return only a cleanup function.
  const begin = useEffectEvent(start);
  useEffect(() => void begin(), []);

  // Reads the latest `onClose` without depending on it. As a dependency, a new function at each
  // render would restart the timer.
  const finish = useEffectEvent(() => {
    void refetch("Consultations", "HomePage");
    return setTimeout(onClose, timeForThanks);
  });
  useEffect(() => {
    if (!isAnswered) return;
    // If the modal goes away earlier, the timer is cleared and can't call `onClose` afterwards.
    const timer = finish();
    return () => clearTimeout(timer);
  }, [isAnswered]);

  return (
    <ProcessModalLayout
      id={`consultation-${programName}`}
      title={t("getAConsultation")}
      isUnsaved={answers === "sent"}
      onClose={onClose}
    >
      {state === "starting" && <WaitingForQuestionnaire isPreparing />}
      {state === "failed" && <RetryNotice onRetry={start} />}
      {state === "started" && (
        <ErrorBoundary>
          <ConsultationFormFrame
            programName={programName}
            onAnswered={() => setAnswers("sent")}
            onSubmit={() => setAnswers("recorded")}
          />
        </ErrorBoundary>
      )}
    </ProcessModalLayout>
  );
}
