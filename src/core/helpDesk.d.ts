interface Window {
  /** Commands of the help-desk chat, once its script is there. */
  zE?: (...command: unknown[]) => void;
}
