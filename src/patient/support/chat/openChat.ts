declare global {
  interface Window {
    /** Shows the support chat. There once the chat's script has loaded. */
    activateChat?: () => void;
  }
}

let isAskedFor = false;

/** Opens the support chat, or has it open as soon as it has loaded. */
export function openChat() {
  if (window.activateChat) window.activateChat();
  else isAskedFor = true;
}

export function installChat(activateChat: () => void) {
  window.activateChat = activateChat;
  if (isAskedFor) activateChat();
  isAskedFor = false;
}
