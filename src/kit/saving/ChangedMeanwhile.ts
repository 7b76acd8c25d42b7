/** Somebody else has changed the same record, so nothing was written. `useAsyncAction` says so; whoever tries again begins from `now`. */
export class ChangedMeanwhile extends Error {
  constructor(
    readonly now?: object | null,
    /** How people read what stands now, where no field shows it. */
    readonly text?: string,
    /** What has changed, in place of the usual words. */
    readonly sentence?: string,
  ) {
    super("Somebody else has changed this record");
  }
}
