/** The e-mails and text messages that a real pharmacy would have sent, newest first. */
export interface Outbox {
  messages: OutboxMessage[];
  send: (message: Omit<OutboxMessage, "id" | "sentAt">) => void;
  /** Tells of each new message; the answer stops it. */
  onSend: (listener: () => void) => () => void;
}

export interface OutboxMessage {
  id: number;
  sentAt: string;
  channel: "email" | "text";
  to: string;
  subject: string;
  /** Plain text; links and codes stand in it as a person would read them. */
  text: string;
  links: string[];
}
