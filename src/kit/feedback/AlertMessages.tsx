/*
 * Shows up to one notice for each kind of message, stacked in a column whose `status` role lets
 * screen readers announce them without interrupting.
 */
import { RichText } from "@/kit/RichText";
import { Notice } from "./Notice";
import { ResponsiveColumn } from "./ResponsiveColumn";

type MessageKind = "error" | "success" | "warning";

interface AlertMessagesProps {
  /** Texts with markup: what a visitor typed goes through `escapeMarkup` before it enters one. */
  messages: Partial<Record<MessageKind, string>>;
}

const looks = {
  error: { type: "danger", icon: "x" },
  success: { type: "success", icon: "success" },
  warning: { type: "warning", icon: "warning" },
} as const;

export function AlertMessages({ messages }: AlertMessagesProps) {
  // Notices follow the order of the caller's keys: `{ warning, error }` puts the warning on top.
  const kinds = Object.keys(messages) as MessageKind[];
  if (kinds.length === 0) return null;

  return (
    <ResponsiveColumn role="status">
      {kinds.map((kind) => {
        // A key may hold undefined or an empty text: it then gets no notice.
        const message = messages[kind];
        return (
          message && (
            <Notice key={kind} {...looks[kind]}>
              <RichText>{message}</RichText>
            </Notice>
          )
        );
      })}
    </ResponsiveColumn>
  );
}
