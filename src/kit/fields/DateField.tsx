import { format, isValid, parse } from "date-fns";
import { type ReactNode, type RefCallback, useRef, useState } from "react";
import { dateMatchModifiers, type Matcher } from "react-day-picker";
import { useTranslation } from "react-i18next";
import { IconButton } from "@/kit/buttons/IconButton";
import { CalendarIcon } from "@/kit/icons/pictures";
import { PopoverBox } from "@/kit/modals/PopoverBox";
import styles from "./DateField.module.css";
import { DayCalendar } from "./DayCalendar";
import { LabelledField } from "./LabelledField";
import controlStyles from "./TextControl.module.css";

const pattern = "yyyy-MM-dd";

interface DateFieldProps {
  id: string;
  label?: ReactNode;
  value: Date | null;
  /** Receives the first moment of the day, in the zone of the device. */
  onChange: (day: Date) => void;
  /** The text is no day that can be chosen. It stays then; without this, the day from before comes back. */
  onMistype?: () => void;
  onBlur?: () => void;
  /** Days that cannot be chosen. */
  disabledDays?: Matcher[];
  /** The error shows once the field was touched. */
  touched?: unknown;
  error?: string;
  /** Lets a form lead the keyboard here when the value is wrong. */
  ref?: RefCallback<{ focus: () => void }>;
}

/** A day, typed or picked from a calendar. */
export function DateField({ id, label, value, disabledDays, touched, error, ref, ...events }: DateFieldProps) {
  const { t } = useTranslation("common");
  const [isOpen, setIsOpen] = useState(false);
  const [typed, setTyped] = useState<string>();
  const frame = useRef<HTMLDivElement>(null);

  /** Answers whether the text was a day that can be chosen. */
  const take = (text: string, form: RegExp) => {
    const day = parse(text.trim(), "yyyy-M-d", new Date());
    const isDay = form.test(text.trim()) && isValid(day) && !dateMatchModifiers(day, disabledDays ?? []);
    if (isDay) events.onChange(day);
    return isDay;
  };
  const type = (text: string) => {
    setTyped(text);
    take(text, /^\d{4}-\d\d-\d\d$/);
  };
  // "2027-1-2" may still become another day until then.
  const takeFinished = () => typed === undefined || take(typed, /^\d{4}-\d\d?-\d\d?$/);
  const leave = () => {
    if (takeFinished() || !events.onMistype) setTyped(undefined);
    else events.onMistype();
    events.onBlur?.();
  };

  return (
    <LabelledField id={id} label={label} error={touched && error ? { message: error } : undefined}>
      {(names) => (
        <div ref={frame} className={controlStyles.frame}>
          <input
            {...names}
            id={id}
            ref={ref}
            autoComplete="off"
            placeholder="YYYY-MM-DD"
            className={controlStyles.control}
            value={typed ?? (value ? format(value, pattern) : "")}
            onChange={(event) => type(event.target.value)}
            onKeyDown={(event) => {
              // It would send the form with the day from before.
              if (event.key !== "Enter" || takeFinished()) return;
              if (events.onMistype) events.onMistype();
              else event.preventDefault();
            }}
            onBlur={leave}
          />
          <IconButton
            compact
            label={t("openCalendar")}
            icon={<CalendarIcon />}
            className={styles.opener}
            aria-expanded={isOpen}
            onClick={() => setIsOpen(!isOpen)}
          />
          {isOpen && (
            <PopoverBox
              anchor={frame.current!}
              placement="bottom-end"
              role="dialog"
              className={styles.calendar}
              onClose={() => setIsOpen(false)}
            >
              <DayCalendar
                fontSize={14}
                selected={value ?? undefined}
                defaultMonth={value ?? undefined}
                disabled={disabledDays}
                onSelect={(day) => {
                  events.onChange(day);
                  setTyped(undefined);
                  setIsOpen(false);
                }}
              />
            </PopoverBox>
          )}
        </div>
      )}
    </LabelledField>
  );
}
