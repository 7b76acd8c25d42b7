/** The one database of the local pharmacy. Statements run one after another. */
export interface Database {
  query: <Row = Record<string, unknown>>(sql: string, parameters?: unknown[]) => Promise<Row[]>;
  /** As `query`, but sooner, for what is asked again and again and done alike whatever the parameters are. */
  repeat: <Row = Record<string, unknown>>(sql: string, parameters: TextParameter[]) => Promise<Row[]>;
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

/** A value, or a list of values, as SQL reads them from text. */
export type TextParameter = string | null | (string | null)[];
