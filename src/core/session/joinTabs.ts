/**
 * The open tabs of one person in a browser tell each other what concerns them all, as "<uid>:<event>". Staff keep their own
 * uid while they act as a client. A tab doesn't hear itself.
 */
export function joinTabs(uid: string, onEvent: (event: string) => void) {
  const channel = new BroadcastChannel("sessionState");
  channel.addEventListener("message", ({ data }: MessageEvent<string>) => {
    if (data.startsWith(`${uid}:`)) onEvent(data.slice(uid.length + 1));
  });
  return {
    tell: (event: string) => channel.postMessage(`${uid}:${event}`),
    leave: () => channel.close(),
  };
}
