/*
 * Asks for a percentage in a dialog and hands it to the caller once it can be read. The outer
 * component opens, closes and passes the result on, while the inner form holds the typed text and
 * whether a submit was refused. A closed dialog renders nothing, so each opening mounts a new form
 * without the text or error of the last one.
 */
import { useEffect, useId, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { CloseButton } from "@/kit/buttons/CloseButton";
import { FieldError } from "@/kit/fields/FieldError";
import { ModalFrame } from "@/kit/modals/ModalFrame";
import styles from "./InsuranceCoverageModal.module.css";
import { readPercent } from "./readPercent";

interface InsuranceCoverageModalProps {
  open: boolean;
  value: number | undefined;
  setCoveragePercent: (percent: number | undefined) => void;
  onDismiss: () => void;
}

/** Asks which share of the price the visitor's insurance refunds. */
export function InsuranceCoverageModal({ open, value, setCoveragePercent, onDismiss }: InsuranceCoverageModalProps) {
  const { t } = useTranslation("priceQuote");
  if (!open) return null;

  // Only a submit changes the share; the close button and "don't know" leave the earlier value as
  // it was.
  const handleSubmit = (percent: number | undefined) => {
    setCoveragePercent(percent);
    onDismiss();
  };

  return (
    <ModalFrame label className={styles.modal} onClose={onDismiss}>
      {(labelId) => (
        <>
          <CloseButton className={styles.close} onClick={onDismiss} />
          <p>{t("priceQuoteById.modal.toViewThePrice")}</p>
          <h2 id={labelId} className={styles.title}>
            {t("priceQuoteById.modal.enterInsuranceCoverage")}
          </h2>
          <CoverageForm value={value} labelId={labelId} onSubmit={handleSubmit} />
          <button type="button" className={styles.dontKnow} onClick={onDismiss}>
            {t("priceQuoteById.modal.dontKnow")}
          </button>
        </>
      )}
    </ModalFrame>
  );
}

interface CoverageFormProps {
  value: number | undefined;
  labelId: string;
  onSubmit: (percent: number | undefined) => void;
}

function CoverageForm({ value, labelId, onSubmit }: CoverageFormProps) {
  const { t } = useTranslation("priceQuote");
  // Takes the value at mounting only: 80 starts as "80", undefined as an empty field. Later
  // changes of `value` don't overwrite what is being typed.
  const [text, setText] = useState(value?.toString() ?? "");
  const [isRefused, setIsRefused] = useState(false);
  const errorId = useId();
  const input = useRef<HTMLInputElement>(null);
  const percent = readPercent(text);
  // No error shows before the first refused submit. After it the error follows the typing: it goes
  // once the text can be read and returns when it can't.
  const isWrong = isRefused && percent === null;

  // Selects the earlier number on opening, so that typing replaces it.
  useEffect(() => input.current?.select(), []);

  return (
    <form
      className={styles.form}
      noValidate
      onSubmit={(event) => {
        // Keeps the browser from sending the form itself and reloading the page.
        event.preventDefault();
        // Compares with null instead of testing for a falsy value, so a share of 0 is passed on.
        if (percent === null) setIsRefused(true);
        else onSubmit(percent);
      }}
    >
      <div className={styles.percent}>
        <input
          ref={input}
          name="coveragePercent"
          inputMode="decimal"
          autoComplete="off"
          aria-labelledby={labelId}
          aria-invalid={isWrong}
          aria-describedby={isWrong ? errorId : undefined}
          value={text}
          onChange={(event) => setText(event.target.value)}
        />
        <span aria-hidden>%</span>
      </div>
      {isWrong && (
        <FieldError id={errorId} role="alert">
          {t("priceQuoteById.modal.rangeError")}
        </FieldError>
      )}
      <Button type="submit" primary large fluid>
        {t("priceQuoteById.modal.submit")}
      </Button>
    </form>
  );
}
