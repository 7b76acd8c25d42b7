import { useRef } from "react";
import { type DefaultValues, type FieldValues, type Path, type UseFormProps, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { ChangedMeanwhile } from "./ChangedMeanwhile";
import { isSameValue, type RecordEdit } from "./recordChange";
import { type SaveOptions, saveChange } from "./saveChange";

interface RecordFormOptions<Values extends FieldValues, Row extends object, Changes extends object>
  extends Pick<RecordEdit<Row, Changes>, "together" | "incomparable">,
    Pick<SaveOptions<Row, Changes>, "readAgain">,
    Omit<UseFormProps<Values>, "defaultValues"> {
  /** As it is when the form opens. */
  record: Row;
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
  const begun = useRef(record);

  const follow = (now: Row) => {
    const [before, filed, typed] = [toValues(begun.current), toValues(now), form.getValues()];
    const touched = (Object.keys(filed) as Path<Values>[]).filter((name) => !isSameValue(typed[name], before[name]));
    begun.current = now;
    form.reset(filed);
    form.reset(
      { ...filed, ...Object.fromEntries(touched.map((name) => [name, typed[name]])) },
      { keepDefaultValues: true },
    );
    for (const name of touched) {
      if (isSameValue(filed[name], before[name]) || isSameValue(filed[name], typed[name])) continue;
      const value = describe[name]?.(filed[name]) ?? String(filed[name] ?? "");
      form.setError(name, { type: "changedMeanwhile", message: t("onFileNow", { value: value || "–" }) });
    }
  };

  const saveForm = async (send: SaveOptions<Row, Changes>["send"]) => {
    const record = begun.current;
    const untouched = toColumns(toValues(record), record);
    const wanted = toColumns(form.getValues(), record);
    try {
      begun.current = await saveChange({ begun: record, wanted, untouched, together, incomparable, send, readAgain });
      return begun.current;
    } catch (error) {
      if (error instanceof ChangedMeanwhile && error.now) follow(error.now as Row);
      throw error;
    }
  };

  return { form, saveForm };
}
