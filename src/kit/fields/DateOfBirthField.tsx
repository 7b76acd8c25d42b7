/*
 * Edits a date of birth as three parts: a day box, a month select and a year box. The parts live
 * in the component's state, and each change is read as a whole by `readDateOfBirth` and reported
 * as a date, "" or null. In the other direction, a date arriving in `value` is split into parts,
 * unless the parts already read as that date.
 */
import { type ReactNode, type Ref, useId, useState } from "react";
import { useTranslation } from "react-i18next";
import Select, { type GroupBase } from "react-select";
import { getPlatform } from "@/core/getPlatform";
import { useLanguage } from "@/core/translation/useLanguage";
import { ControlLabel } from "./ControlLabel";
import styles from "./DateOfBirthField.module.css";
import { FieldContainer } from "./FieldContainer";
import { FieldError } from "./FieldError";
import { leaveOnWheel } from "./leaveOnWheel";
import { type DateParts, readDateOfBirth } from "./readDateOfBirth";
import { selectStyles } from "./selectStyles";
import { useSelectDefaults } from "./useSelectDefaults";
import { useTypedMark } from "./useTypedMark";

interface DateOfBirthFieldProps {
  id: string;
  label?: ReactNode;
  /** "YYYY-MM-DD", or nothing. */
  value?: string | null;
  /** Receives null for an empty field, and "" as long as what it holds is no date: `wholeDateRule` refuses that. */
  onChange: (date: string | null) => void;
  touched?: unknown;
  error?: string;
  /** Lets a form lead the keyboard here when the date is wrong. */
  ref?: Ref<HTMLInputElement>;
}

export function DateOfBirthField({ id, label, value, onChange, touched, error, ref }: DateOfBirthFieldProps) {
  const { t } = useTranslation("common");
  const labelId = useId();
  const selectDefaults = useSelectDefaults();
  const typedMark = useTypedMark<MonthOption, false, GroupBase<MonthOption>>({ isClearedByMistake: true });
  const months = getMonthOptions(useLanguage());
  const isErrorShown = Boolean(touched && error);

  // The parts are the field's own: half a date has no value to keep them in. A date that wasn't typed here takes their place.
  const [parts, setParts] = useState<DateParts>({ day: "", month: "", year: "" });
  // The `value` last dealt with. Comparing it during render, not in an effect, lets React render
  // again with the new parts before anything is shown; storing it first is what ends the
  // repetition.
  const [followed, setFollowed] = useState<string | null>();
  if (value !== followed) {
    setFollowed(value);
    // When the date comes from typing here, the parts already read as `value` and stay as typed.
    // An empty `value` leaves them alone too, or the "" reported for half a date would wipe out
    // that half.
    const typed = readDateOfBirth(parts);
    if (value && !("date" in typed && typed.date === value)) setParts(splitDate(value));
  }
  const { day, month, year } = parts;
  // Changes the wording of an error that is shown anyway: with all three parts filled in, the
  // message says the date isn't possible.
  const isImpossible = Boolean(day && month && year) && "code" in readDateOfBirth(parts);

  const changePart = (change: Partial<DateParts>) => {
    // The new parts are put together here, since `day`, `month` and `year` keep their old values
    // until the next render. A day alone reports ""; deleting it again leaves all parts empty and
    // reports null.
    const changed = { day, month, year, ...change };
    setParts(changed);
    const answer = readDateOfBirth(changed);
    if ("date" in answer) onChange(answer.date);
    else onChange(Object.values(changed).some(Boolean) ? "" : null);
  };

  // The group has the bare id and the controls add a suffix to it. Both the label and `ref` lead
  // to the day box, the first of the three.
  return (
    <FieldContainer id={id} role="group" aria-labelledby={label ? labelId : undefined}>
      {label && (
        <ControlLabel id={labelId} htmlFor={`${id}-day`}>
          {label}
        </ControlLabel>
      )}
      <div className={styles.parts}>
        <input
          ref={ref}
          type="number"
          onWheel={leaveOnWheel}
          inputMode="numeric"
          id={`${id}-day`}
          name="day"
          className={styles.day}
          placeholder={t("dates.day")}
          aria-label={t("dates.day")}
          aria-invalid={isErrorShown}
          value={day}
          onChange={(event) => changePart({ day: event.target.value })}
        />
        <Select<MonthOption>
          {...selectDefaults}
          {...typedMark}
          inputId={`${id}-month`}
          name="month"
          className={styles.month}
          placeholder={t("dates.month")}
          aria-label={t("dates.month")}
          aria-invalid={isErrorShown}
          isSearchable={getPlatform() === "web"}
          styles={selectStyles({ error, touched })}
          options={months}
          value={months.find((option) => option.value === month) ?? null}
          onChange={(option) => changePart({ month: option?.value ?? "" })}
        />
        <input
          type="number"
          onWheel={leaveOnWheel}
          inputMode="numeric"
          id={`${id}-year`}
          name="year"
          className={styles.year}
          placeholder={t("dates.year")}
          aria-label={t("dates.year")}
          aria-invalid={isErrorShown}
          value={year}
          onChange={(event) => changePart({ year: event.target.value })}
        />
      </div>
      {isErrorShown && <FieldError role="alert">{isImpossible ? t("dates.notPossible") : error}</FieldError>}
    </FieldContainer>
  );
}

interface MonthOption {
  value: string;
  label: string;
}

/**
 * "1990-05-07" becomes year "1990", month "05" and day "07". Anything after the tenth character,
 * such as a time, is cut off, and a missing part becomes "".
 */
function splitDate(date: string): DateParts {
  const [year = "", month = "", day = ""] = date.slice(0, 10).split("-");
  return { day, month, year };
}

/**
 * Values run from "01" to "12", with the leading zero that `splitDate` yields, so the select can
 * find its option by plain comparison. The names come from the first of each month, a day that all
 * months have; index 4 gives "05" and the name of May.
 */
function getMonthOptions(language: string): MonthOption[] {
  const { format } = new Intl.DateTimeFormat(language, { month: "long" });
  return Array.from({ length: 12 }, (_, index) => ({
    value: String(index + 1).padStart(2, "0"),
    label: format(new Date(2000, index, 1)),
  }));
}
