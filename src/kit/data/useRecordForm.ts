import { useEffect, useEffectEvent } from "react";
import { type DefaultValues, type FieldValues, type Path, type UseFormProps, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { ChangedMeanwhile } from "./ChangedMeanwhile";
import { findRecordChange, isSameValue } from "./recordChange";
import { type SaveOptions, saveChange } from "./saveChange";
import { useBegun } from "./useBegun";

interface RecordFormOptions<Values extends FieldValues, Row extends object, Changes extends object>
  extends Pick<SaveOptions<Row, Changes>, "together" | "incomparable" | "readAgain">,
    Omit<UseFormProps<Values>, "defaultValues"> {
  /** As it is when the form opens. */
  record: Row;
  /** As others change it while the form is open, where the page knows: what nobody has touched follows at once. */
  live?: Row;
  toValues: (record: Row) => Values;
  /** What the form writes; without what it doesn't ask for. */
  toColumns: (values: Values, record: Row) => Changes;
  /** How people read a value that isn't a text already. */
  describe?: { [Name in keyof Values]?: (value: Values[Name]) => string };
}

/**
 * A form on a record that others change at the same time. `saveForm` sends what somebody has changed in it. When somebody
 * else was faster, what was typed stays, the rest follows the file, and the next try begins from there.
 */
export function useRecordForm<Values extends FieldValues, Row extends object, Changes extends object>({
  record,
  live,
  toValues,
  toColumns,
  together,
  incomparable,
  readAgain,
  describe = {},
  ...formOptions
}: RecordFormOptions<Values, Row, Changes>) {
  const { t } = useTranslation("common");
  const form = useForm<Values>({ ...formOptions, defaultValues: toValues(record) as DefaultValues<Values> });
  const changeFromBegun = useBegun(record);

  const follow = (before: Values, now: Values) => {
    const typed = form.getValues();
    const touched = (Object.keys(now) as Path<Values>[]).filter((name) => !isSameValue(typed[name], before[name]));
    form.reset(now);
    form.reset(
      { ...now, ...Object.fromEntries(touched.map((name) => [name, typed[name]])) },
      { keepDefaultValues: true },
    );
    for (const name of touched) {
      if (isSameValue(now[name], before[name]) || isSameValue(now[name], typed[name])) continue;
      const value = describe[name]?.(now[name]) ?? String(now[name] ?? "");
      form.setError(name, { type: "changedMeanwhile", message: t("onFileNow", { value: value || "–" }) });
    }
  };

  const followLive = useEffectEvent((now: Row) =>
    changeFromBegun(async (begun) => {
      const before = toValues(begun);
      const wanted = toColumns(form.getValues(), begun);
      const untouched = toColumns(before, begun);
      const { columns = [] } = findRecordChange({ begun, wanted, untouched, together, incomparable }) ?? {};
      // What somebody is changing is still compared with what they have seen.
      const seen = Object.fromEntries(Object.entries(begun).filter(([name]) => columns.includes(name)));
      const next = { ...now, ...seen };
      if (!isSameValue(toValues(next), before)) follow(before, toValues(next));
      return next;
    }),
  );
  useEffect(() => {
    if (live) followLive(live);
  }, [live]);

  const saveForm = (send: SaveOptions<Row, Changes>["send"]) =>
    changeFromBegun(async (begun) => {
      const before = toValues(begun);
      const wanted = toColumns(form.getValues(), begun);
      const untouched = toColumns(before, begun);
      try {
        return await saveChange({ begun, wanted, untouched, together, incomparable, send, readAgain });
      } catch (error) {
        if (error instanceof ChangedMeanwhile && error.now) follow(before, toValues(error.now as Row));
        throw error;
      }
    });

  return { form, saveForm };
}
