/** The one database of the local pharmacy. Statements run one after another. */
export interface Database {
  query: <Row = Record<string, unknown>>(sql: string, parameters?: unknown[]) => Promise<Row[]>;
  /** Runs `work` as one transaction; `actor` is the uid that presets and derived columns see. */
  transaction: <Result>(work: (query: Database["query"]) => Promise<Result>, actor?: string | null) => Promise<Result>;
  /** Tells what each finished transaction has changed; the answer stops it. */
  onChange: (listener: (changes: Change[]) => void) => () => void;
  /** The whole content, for `openDatabase({ content })`. */
  dump: () => Promise<Blob>;
  close: () => Promise<void>;
}

export interface Change {
  table: string;
  /** The patients whose pages may show it; null where it concerns everybody who reads the table. */
  people: string[] | null;
}
