import { CHAT_CANNED_REPLIES, CHAT_INTENT_TAGS } from "./chatTexts";
import { chatWidget } from "./chatWidget";

/**
 * Has the patient's messages labelled by what they are about. The first label that support knows becomes a tag of the
 * chat; then messages are only labelled, until `arm` is called again.
 */
export function createChatTagging(labelIntent: (message: string) => Promise<string>) {
  const handleMessage = async (event: Event) => {
    const message = findInChat('[data-testid="message-field"]')?.innerHTML;
    const isSent = event.type === "click" || (event as KeyboardEvent).keyCode === 13;
    // The text is still in the field: the chat takes it out after us.
    return message && isSent ? labelIntent(message).catch(() => undefined) : undefined;
  };
  const labelOnly = (event: Event) => void handleMessage(event);
  const labelAndTag = async (event: Event) => {
    const intent = await handleMessage(event);
    if (!intent || !CHAT_INTENT_TAGS.includes(intent)) return;
    chatWidget.run("chat:addTags", [intent]);
    listen(labelOnly, labelAndTag);
  };

  return { arm: () => listen(labelAndTag, labelOnly) };
}

function listen(listener: (event: Event) => void, formerListener: (event: Event) => void) {
  const field = findInChat('[data-testid="message-field"]');
  field?.removeEventListener("keydown", formerListener);
  field?.addEventListener("keydown", listener);

  const sendButton =
    findInChat('footer > div > [data-garden-id="buttons.icon_button"]') ??
    findInChat('div[data-testid="chat-footer-mobile"] > [data-garden-id="buttons.icon_button"]');
  sendButton?.removeEventListener("click", formerListener);
  sendButton?.addEventListener("click", listener);
}

/** When a person takes over from the answer bot, they see what the patient had written to it. */
export function sendEarlierMessages() {
  if (chatWidget.get("chat:isChatting")) return;
  const messages = getChatPage()?.querySelectorAll('[data-testid="chat-msg-user"] > div > span') ?? [];
  for (const { innerHTML } of [...messages]) {
    if (!CHAT_CANNED_REPLIES.includes(innerHTML)) chatWidget.run("chat:send", innerHTML);
  }
}

function findInChat(selector: string) {
  return getChatPage()?.querySelector(selector);
}

function getChatPage() {
  return (document.getElementById("webWidget") as HTMLIFrameElement | null)?.contentDocument;
}
