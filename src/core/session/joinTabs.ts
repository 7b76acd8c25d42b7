/**
 * The open tabs of one person in a browser tell each other what concerns them all, as "<uid>:<event>". Staff keep their own
 * uid while they act as a client. A tab doesn't hear itself, and none hears another in a browser that keeps nothing.
 */
export function joinTabs(uid: string, onEvent: (event: string) => void) {
  const channel = openChannel();
  channel?.addEventListener("message", ({ data }: MessageEvent<string>) => {
    if (data.startsWith(`${uid}:`)) onEvent(data.slice(uid.length + 1));
  });
  return {
    tell: (event: string) => channel?.postMessage(`${uid}:${event}`),
    leave: () => channel?.close(),
  };
}

function openChannel() {
  try {
    return new BroadcastChannel("sessionState");
  } catch {
    return undefined;
  }
}
