// The sign-in library opens a hidden frame through an outside script, which a machine without network can't load.
// This does the part of it that the library uses, in the page and in the frame alike, over window messages.
(() => {
  function connect(getWindow) {
    const handlers = new Map();
    const answersWanted = new Map();
    let early = [];
    let lastId = 0;

    const tellAnswer = ({ id, result }) => {
      try {
        answersWanted.get(id)?.([result]);
      } catch {
        // The library throws after it has used an answer; the outside script keeps that to itself.
      }
    };
    const handle = async (message) => {
      const result = await handlers.get(message.name)(message.data);
      getWindow().postMessage({ orpixFrame: "answer", id: message.id, result }, "*");
    };
    window.addEventListener("message", ({ source, data }) => {
      if (source !== getWindow() || !data?.orpixFrame) return;
      if (data.orpixFrame === "answer") tellAnswer(data);
      else if (handlers.has(data.name)) void handle(data);
      else early.push(data);
    });

    const register = (name, handler) => {
      handlers.set(name, handler);
      const waiting = early.filter((message) => message.name === name);
      early = early.filter((message) => message.name !== name);
      waiting.forEach(handle);
    };
    const send = (name, data, onAnswer = () => {}) => {
      lastId += 1;
      answersWanted.set(lastId, onAnswer);
      getWindow().postMessage({ orpixFrame: "message", id: lastId, name, data }, "*");
    };
    register("ping", () => true);
    return { register, send, restyle: async () => {}, ping: () => new Promise((done) => send("ping", null, done)) };
  }

  function open({ url, where, attributes }, onOpen) {
    const frame = document.createElement("iframe");
    const { style, ...others } = attributes;
    Object.assign(frame.style, style);
    for (const [name, value] of Object.entries(others)) frame.setAttribute(name, value);
    const connection = connect(() => frame.contentWindow);
    const loaded = new Promise((resolve) => frame.addEventListener("load", resolve, { once: true }));
    frame.src = url;
    where.append(frame);
    return loaded.then(() => onOpen(connection));
  }

  let parentFrame;
  const context = {
    open,
    getParentIframe: () => {
      parentFrame ??= connect(() => window.parent);
      return parentFrame;
    },
  };
  window.gapi = {
    load: (_name, { callback }) => callback(),
    iframes: { getContext: () => context, CROSS_ORIGIN_IFRAMES_FILTER: "cross-origin", Iframe: true },
  };
})();
