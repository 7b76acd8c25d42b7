import type { OperationVariables, TypedDocumentNode } from "@apollo/client";
import { useApolloClient } from "@apollo/client/react";
import { ChangedMeanwhile } from "./ChangedMeanwhile";
import { applyChange } from "./findListChange";
import { paintRecord } from "./paintRecord";
import { pick, type RecordChange } from "./recordChange";
import { findAskedRecord, findUpdatedRecord, findUpdatedTable, takeKey } from "./recordDocuments";
import { saveChange } from "./saveChange";
import { continueFrom, saveInTurn } from "./saveInTurn";

/** The columns that an update writes; whatever it says itself, where its document holds the values. */
export type SetOf<Variables> = Variables extends { set: infer Set extends object } ? Set : object;

type ColumnOf<Row> = NoInfer<keyof Row & string>;

/** What an answer holds beside lists. */
type AskedRecord<Answer> = Exclude<NonNullable<Answer[Exclude<keyof Answer, "__typename">]>, readonly unknown[]> &
  object;

export interface RecordSaveOptions<
  Data,
  Variables extends OperationVariables,
  Answer,
  Key extends OperationVariables,
  Row extends object,
> {
  /** `update_order(where: { id: { _eq: $id }, _and: $unchanged }, _set: $set)` */
  update: TypedDocumentNode<Data, Variables>;
  /** Asks for the record as it stands now. */
  now: TypedDocumentNode<Answer, Key>;
  /** Finds the record in that answer, where it is in a list. */
  read?: (answer: Answer, shown: object) => Row | null | undefined;
  /** Columns that only make sense together: each list is one value. */
  together?: readonly (readonly ColumnOf<Row>[])[];
  /** Columns that a condition can't compare: those of type `json`, for which PostgreSQL has no "=", and of other tables. */
  incomparable?: readonly ColumnOf<Row>[];
  /** The page shows the change before it is stored. */
  isShownAtOnce?: boolean;
}

export interface RecordSaveDetails<Variables, Row extends object, Changes extends object> {
  /** What `wanted` is as long as nobody touches it, where the page writes things otherwise than the file. */
  untouched?: Changes;
  /** How people read what somebody else has stored, where no field shows it. */
  describe?: (now: Row) => string;
  /** Other records of the page with the same columns that the update changes, too: they show the change at once as well. */
  alongside?: readonly object[];
  /** What the update asks for beside the record's key, `unchanged` and `set`, or in place of them. What it throws is why not. */
  variables?: (change: RecordChange<Changes>) => Partial<Variables> | Promise<Partial<Variables>>;
}

/**
 * Returns how columns of a record are written: only as long as nobody else has changed the same, and in turn with the page's
 * other saves of that record.
 *
 *     const save = useRecordSave({ update: UpdateOrderDocument, now: OrderNowDocument });
 *     await save(order, { planned_arrival_date: day });
 *
 * Hand it the record itself as the page shows it. As long as that is the same object, the next save begins from what this one
 * has stored, or has found stored by somebody else.
 */
export function useRecordSave<
  Data,
  Variables extends OperationVariables,
  Answer,
  Key extends OperationVariables,
  Row extends object = AskedRecord<Answer>,
>({ update, now, read, isShownAtOnce, ...options }: RecordSaveOptions<Data, Variables, Answer, Key, Row>) {
  const client = useApolloClient();

  return async <Shown extends object, Changes extends SetOf<Variables>>(
    shown: Shown,
    wanted: Changes,
    { variables, alongside, ...details }: RecordSaveDetails<Variables, Row, Changes> = {},
  ) => {
    const key = takeKey(update, shown);
    const table = findUpdatedTable(update);
    const painting = isShownAtOnce ? paintRecord(client.cache, table, shown) : undefined;

    const send = async (change: RecordChange<Changes>) => {
      const { set, unchanged } = change;
      const all = { ...key, set, unchanged, ...(await variables?.(change)) } as object as Variables;
      const { data } = await client.mutate({ mutation: update, variables: all });
      const stored = findUpdatedRecord(data as object);
      painting?.showStored(stored);
      return stored;
    };

    const readAgain = async () => {
      const question = { query: now, variables: takeKey(now, shown) as Key };
      // Through the cache the answer would hold what the page shows before it is stored.
      const { data } = await client.query<Answer>({ ...question, fetchPolicy: "no-cache" });
      if (!data) return undefined;
      client.writeQuery<Answer>({ ...question, data: data as never });
      const found = read ? read(data as Answer, shown) : (findAskedRecord(data) as Row | undefined);
      painting?.showStored(found);
      return found;
    };

    const save = async (begun: Shown) => {
      const change = { begun: begun as object as Row, wanted: applyChange(shown, wanted, begun) };
      try {
        return (await saveChange({ ...options, ...details, ...change, send, readAgain })) as object as Shown;
      } catch (error) {
        if (error instanceof ChangedMeanwhile && error.now) {
          const names = [...Object.keys(wanted), ...(options.together ?? []).flat()] as string[];
          continueFrom(shown, { ...begun, ...pick(error.now, names) });
        }
        throw error;
      }
    };

    const hideWanted = painting?.showWanted(wanted, alongside);
    return saveInTurn(`${table} ${Object.values(key).join(" ")}`, shown, save).finally(hideWanted);
  };
}
