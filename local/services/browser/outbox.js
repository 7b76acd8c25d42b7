// Shows the messages as they are sent: codes can be copied with one click, links followed.
const list = document.getElementById("messages");
/**
 * Holds the key of each message that already has a card, so that a repeated list does not build
 * its card again.
 */
const shown = new Set();

// Each event brings the whole list rather than only the new message, so the handler compares it
// with the page: cards whose key is gone are removed, and only unknown keys get a card.
new EventSource("/outbox/messages").onmessage = (event) => {
  const messages = JSON.parse(event.data);
  document.getElementById("empty").hidden = messages.length > 0;
  // After a restart the numbers begin anew, so what is no longer there goes away.
  const ids = new Set(messages.map(keyOf));
  for (const item of [...list.children]) {
    if (!ids.has(item.dataset.key)) item.remove();
  }
  for (const key of [...shown]) if (!ids.has(key)) shown.delete(key);
  // The list comes newest first. Walking it from the oldest and putting each card on top leaves
  // the newest one first.
  for (const message of messages.toReversed()) {
    const key = keyOf(message);
    if (shown.has(key)) continue;
    shown.add(key);
    list.prepend(createMessage(message, key));
  }
};

/**
 * The number alone would repeat after a restart; with the time beside it, a new message 1 is not
 * taken for the old one.
 */
function keyOf(message) {
  return `${message.id} ${message.sentAt}`;
}

function createMessage(message, key) {
  const item = document.createElement("li");
  item.className = "card";
  item.dataset.key = key;
  const time = element("time", new Date(message.sentAt).toLocaleTimeString());
  time.dateTime = message.sentAt;
  const head = element("p", `${message.channel === "text" ? "Text message" : "E-mail"} to `, "quiet");
  head.append(element("b", message.to), " at ", time);
  const text = element("p", "", "text");
  text.append(...createParts(message.text));
  item.append(head, element("h2", message.subject), text);
  return item;
}

function createParts(text) {
  // The capturing group makes split keep what it matched: "Code 123456." becomes "Code ", "123456"
  // and ".". A full stop after a link stays outside it.
  return text.split(/(https?:\/\/[^\s<>"]+[^\s<>".,;:!?)]|\b\d{6}\b)/).map((part) => {
    if (/^https?:/.test(part)) {
      const link = element("a", part.length > 80 ? `${part.slice(0, 79)}…` : part);
      link.href = part;
      return link;
    }
    return /^\d{6}$/.test(part) ? createCode(part) : part;
  });
}

function createCode(code) {
  const button = element("button", code, "code");
  button.type = "button";
  button.title = "Copy the code";
  button.onclick = async () => {
    await navigator.clipboard.writeText(code);
    button.dataset.copied = "Copied";
    setTimeout(() => delete button.dataset.copied, 1500);
  };
  return button;
}

function element(name, text, className = "") {
  const made = document.createElement(name);
  made.textContent = text;
  made.className = className;
  return made;
}
