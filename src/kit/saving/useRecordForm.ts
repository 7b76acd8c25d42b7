import type { OperationVariables } from "@apollo/client";
import { useEffect, useEffectEvent, useRef } from "react";
import { type DefaultValues, type FieldValues, type UseFormProps, useForm } from "react-hook-form";
import { ChangedMeanwhile } from "./ChangedMeanwhile";
import { findRecordChange, isSameValue } from "./recordChange";
import { useFollowFile, type ValueTexts } from "./useFollowFile";
import { type RecordSaveDetails, type RecordSaveOptions, type SetOf, useRecordSave } from "./useRecordSave";

interface RecordFormOptions<
  Values extends FieldValues,
  Row extends object,
  Changes extends SetOf<Variables>,
  Data,
  Variables extends OperationVariables,
  Answer,
  Key extends OperationVariables,
> extends Omit<RecordSaveOptions<Data, Variables, Answer, Key, Row>, "isShownAtOnce">,
    Omit<UseFormProps<Values>, "defaultValues"> {
  /** As it is when the form opens. */
  record: Row;
  /** As others change it while the form is open, where the page knows: what nobody has touched follows at once. */
  live?: Row;
  toValues: (record: Row) => Values;
  /** What the form writes; without what it doesn't ask for. */
  toColumns: (values: Values, record: Row) => Changes;
  describe?: ValueTexts<Values>;
}

/**
 * A form on a record that others change at the same time. `saveForm` sends what somebody has changed in it. When somebody
 * else was faster, what was typed stays, the rest follows the file, and the next try begins from there.
 */
export function useRecordForm<
  Values extends FieldValues,
  Row extends object,
  Changes extends SetOf<Variables>,
  Data,
  Variables extends OperationVariables,
  Answer,
  Key extends OperationVariables,
>({
  record,
  live,
  toValues,
  toColumns,
  update,
  now,
  read,
  together,
  incomparable,
  describe,
  ...formOptions
}: RecordFormOptions<Values, Row, Changes, Data, Variables, Answer, Key>) {
  const form = useForm<Values>({ ...formOptions, defaultValues: toValues(record) as DefaultValues<Values> });
  const save = useRecordSave({ update, now, read, together, incomparable });
  const follow = useFollowFile(form, describe);
  const begun = useRef(record);

  const describeEdit = () => {
    const before = toValues(begun.current);
    const untouched = toColumns(before, begun.current);
    return { before, untouched, wanted: toColumns(form.getValues(), begun.current) };
  };

  const followLive = useEffectEvent((now: Row) => {
    const { before, ...edit } = describeEdit();
    const { columns = [] } = findRecordChange({ begun: begun.current, ...edit, together, incomparable }) ?? {};
    // What somebody is changing is still compared with what they have seen.
    const seen = Object.fromEntries(Object.entries(begun.current).filter(([name]) => columns.includes(name)));
    begun.current = { ...now, ...seen };
    const next = toValues(begun.current);
    if (!isSameValue(next, before)) follow(before, next);
  });
  useEffect(() => {
    if (live) followLive(live);
  }, [live]);

  const saveForm = async (variables?: RecordSaveDetails<Variables, Row, Changes>["variables"]) => {
    const { before, wanted, untouched } = describeEdit();
    try {
      begun.current = await save(begun.current, wanted, { untouched, variables });
      return begun.current;
    } catch (error) {
      if (error instanceof ChangedMeanwhile && error.now) {
        begun.current = error.now as Row;
        follow(before, toValues(begun.current));
      }
      throw error;
    }
  };

  return { form, saveForm };
}
