/** Somebody else has changed the same record, so nothing was written. `useAsyncAction` says so; whoever tries again begins from `now`. */
export class ChangedMeanwhile extends Error {
  constructor(readonly now?: object | null) {
    super("Somebody else has changed this record");
  }
}
