import styles from "./ScenarioDebugPanel.module.css";

const secrets = new Set(["token", "initialToken", "pendingCredential"]);

/** For testers: how a sign-in page understood who came. Shows that there are secrets, never what they are. */
export function ScenarioDebugPanel({ scenario }: { scenario: object | undefined }) {
  const mask = (key: string, value: unknown) => (secrets.has(key) && value ? "[hidden]" : value);
  return <pre className={styles.panel}>{JSON.stringify({ scenario }, mask, 2)}</pre>;
}
