/*
 * Lets somebody choose how often medication is renewed and, when activating, the day of the first
 * renewal. The allowed days are worked out from the delivery choice and the extra data, and they
 * feed the default day, the validation and the calendar alike. In edit mode the calendar gives way
 * to a warning that names the settled day, which is submitted unchanged beside the new interval.
 * Submitting hands both values to onSubmit and blocks the footer buttons until it is done.
 */
import { max, min } from "date-fns";
import { useId } from "react";
import { useController, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { Notice } from "@/kit/feedback/Notice";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { PageTitle } from "@/kit/typography/PageTitle";
import { ArrivalCalendar } from "../../delivery/ArrivalCalendar";
import type { AutoRenewExtraData, AutoRenewFormValues } from "./AutoRenewFormValues";
import { AutoRenewFrequency } from "./AutoRenewFrequency";
import { findRenewalRate, getFirstRenewalDays } from "./firstRenewalDays";
import { daysBetweenArrivalAndRenewal } from "./renewalDates";

/**
 * The schedule with its empty case removed: whoever receives these values can count on both an
 * interval and a day.
 */
export type ScheduleValues = NonNullable<AutoRenewFormValues["schedule"]>;

interface AutoRenewScheduleStepProps {
  mode: "activate" | "edit";
  formData: AutoRenewFormValues;
  extraData: AutoRenewExtraData;
  /**
   * May return a promise. The form waits for it, so the buttons stay blocked until the save or the
   * next step is through.
   */
  onSubmit: (schedule: ScheduleValues) => unknown;
  /**
   * Left out where there is no step to go back to; the footer then gets no previous button.
   */
  onPrevious?: () => void;
  onCancel: () => void;
}

/** How often, and from when on. Later the first day is settled, and only the interval can change. */
export function AutoRenewScheduleStep({
  mode,
  formData: { schedule, delivery },
  extraData,
  onSubmit,
  onPrevious,
  onCancel,
}: AutoRenewScheduleStepProps) {
  const { t } = useTranslation("medication");
  const language = useLanguage();
  // Ties the next button in the footer to this form by its id, so that pressing it submits the
  // form wherever the button is drawn.
  const formId = useId();
  const { runAction, isRunning } = useRunningAction();
  // The range depends on the delivery chosen, so another delivery can make a day that was fine
  // before invalid.
  const { earliest, latest, isClosed, validate } = getFirstRenewalDays(findRenewalRate(delivery, extraData));
  // Defaults are read when the form is first set up; later changes to the schedule passed in do
  // not overwrite what somebody has picked. In edit mode the settled day is taken even if validate
  // would now reject it. When activating, a rejected or absent day is replaced by the earliest
  // one.
  const form = useForm<ScheduleValues>({
    defaultValues: {
      frequency: schedule?.frequency ?? AutoRenewFrequency.every12Weeks,
      // A day that was settled once may have come too close.
      startDate: schedule && (mode === "edit" || validate(schedule.startDate) === true) ? schedule.startDate : earliest,
    },
  });
  const fieldProps = useFieldProps(form, "medication:autoRenew.schedule.form.fields");
  const { field: frequency } = useController({ control: form.control, name: "frequency" });
  // Editing skips the check, because the settled day cannot be changed here and a day that has
  // come close would otherwise block a new interval. When activating, validate answers true or the
  // reason shown at the calendar. The calendar's months stretch to include the chosen day: with an
  // earliest day in May and a chosen day in April, it starts in April.
  const { field: startDate } = useController({
    control: form.control,
    name: "startDate",
    rules: { validate: (day) => mode === "edit" || validate(day) },
  });
  const error = fieldProps("startDate").errors.startDate;

  return (
    <form id={formId} onSubmit={form.handleSubmit((values) => runAction(async () => onSubmit(values)))}>
      <PageHeader>
        <PageTitle>{t(mode === "activate" ? "autoRenew.schedule.title" : "autoRenew.schedule.edit.title")}</PageTitle>
      </PageHeader>
      <Section>
        <ListContainer>
          {Object.values(AutoRenewFrequency).map((value) => (
            <ListItem
              key={value}
              type="radio-button"
              selected={frequency.value === value}
              onClick={() => frequency.onChange(value)}
            >
              <span>{t(`autoRenew.schedule.form.fields.frequency.options.${value}`)}</span>
            </ListItem>
          ))}
        </ListContainer>
      </Section>
      {mode === "activate" ? (
        <Section title={t("autoRenew.schedule.form.fields.startDate.label")}>
          <ArrivalCalendar
            selected={startDate.value}
            onSelect={startDate.onChange}
            defaultMonth={earliest}
            startMonth={min([earliest, startDate.value])}
            endMonth={max([latest, startDate.value])}
            disabled={[{ before: earliest }, { after: latest }, isClosed]}
            error={error?.message}
          >
            <Notice icon="delivery">
              {t("autoRenew.schedule.form.fields.startDate.disclaimer", { days: daysBetweenArrivalAndRenewal })}
            </Notice>
          </ArrivalCalendar>
        </Section>
      ) : (
        <Notice type="warning" icon="warning">
          {t("autoRenew.schedule.edit.warningMessage", { date: formatDate(startDate.value, language, "full") })}
        </Notice>
      )}
      <ProcessModalFooter>
        <FormFooterButtons
          previous={onPrevious && { onClick: onPrevious, disabled: isRunning, children: t("common:previous") }}
          next={{
            form: formId,
            loading: isRunning,
            children: t(mode === "activate" ? "common:next" : "common:save"),
          }}
          cancel={{ onClick: onCancel, disabled: isRunning, children: t("common:cancel") }}
        />
      </ProcessModalFooter>
    </form>
  );
}
