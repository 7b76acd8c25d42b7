/*
 * Waits until the chat knows who the visitor is, then loads its script and connects the widget's
 * events with tagging and with `openChat`. Loading sits in an inner component because any settings
 * have to stand on `window` before the script starts. Once loaded, the chat is hidden and its
 * listeners are registered. `installChat` comes last, since it opens the chat at once if somebody
 * asked for it earlier.
 */
import { useEffect, useState } from "react";
import { buildConfig } from "@/core/config/buildConfig";
import { reportMessage } from "@/core/errorReporting/reportMessage";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { outsideAddresses } from "@/core/outsideAddresses";
import { useLanguage } from "@/core/translation/useLanguage";
import { useScript } from "@/kit/data/useScript";
import { CHAT_INTENT_TAGS } from "./chatTexts";
import { chatWidget } from "./chatWidget";
import { createChatTagging, sendEarlierMessages } from "./createChatTagging";
import { installChat } from "./openChat";
import { useChatIdentity } from "./useChatIdentity";

/** Loads the support chat, which stays hidden until `openChat` shows it. Draws nothing itself. */
export function ZendeskChat() {
  const { isSettled } = useChatIdentity();
  // The script reads its settings only once, when it starts.
  return isSettled && <ChatScript />;
}

function ChatScript() {
  const { functionsApiClient } = useFunctionsApi();
  const language = useLanguage();
  const query = new URLSearchParams({ key: buildConfig.zendesk.chatWidgetKey ?? "" });
  const [isLoaded, hasFailed] = useScript("ze-snippet", `${outsideAddresses.chatScript}?${query}`);
  const [isConnected, setIsConnected] = useState(false);

  useEffect(() => {
    if (!isLoaded) return;
    if (hasFailed) {
      reportMessage("Could not load zendesk chat script");
      return;
    }
    const tagging = createChatTagging(async (message) => {
      const { data } = await functionsApiClient.post<string>("/patientHttp/rasa/labelIntent", { message });
      return data;
    });
    // `listen` looks for the message field and button at the moment it runs and attaches nothing
    // if they aren't drawn yet, hence the wait. Opening through `installChat` may arm twice, which
    // is harmless: the same listener on the same element counts once.
    const armTaggingOnceDrawn = () => setTimeout(tagging.arm, 2000);

    chatWidget.run("hide");
    chatWidget.on("close", () => chatWidget.run("hide"));
    chatWidget.on("chat:connected", () => setIsConnected(true));
    chatWidget.on("chat:end", () => chatWidget.run("chat:removeTags", CHAT_INTENT_TAGS));
    chatWidget.on("userEvent", (event) => {
      if (event?.action !== "Chat Opened") return;
      sendEarlierMessages();
      armTaggingOnceDrawn();
    });
    installChat(() => {
      chatWidget.run("show");
      chatWidget.run("open");
      armTaggingOnceDrawn();
    });
  }, [isLoaded, hasFailed, functionsApiClient]);

  // A language known before the connection is held back and sent when `isConnected` turns true;
  // later changes go out directly.
  useEffect(() => {
    if (isConnected) chatWidget.run("setLocale", language);
  }, [isConnected, language]);

  return null;
}
