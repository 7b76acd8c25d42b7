// The help-desk chat: a frame with the id "webWidget" and the command function `zE`.
// An answer bot comes first; "Get in touch" opens the chat with a person.
// A function, no mere block: older browsers of Apple lose functions that are declared in one.
(() => {
  const texts = {
    en: {
      title: "Help",
      hello: "Hello! What can we do for you?",
      reply: "Our team answers here in a real pharmacy.",
      getInTouch: "Get in touch",
      end: "End the chat",
      close: "Close",
      send: "Send",
      message: "Your message",
    },
    fr: {
      title: "Aide",
      hello: "Bonjour! Que pouvons-nous faire pour vous?",
      reply: "Notre équipe répond ici dans une vraie pharmacie.",
      getInTouch: "Contactez notre équipe",
      end: "Terminer la discussion",
      close: "Fermer",
      send: "Envoyer",
      message: "Votre message",
    },
  };
  // Lists of callbacks by event name: `run` fills them on "webWidget:on" and `tell` calls them.
  const listeners = {};
  // `isOpen` is kept apart from the frame's `hidden`: "hide" leaves it alone, so a later "show"
  // brings back a chat that was open and keeps a closed one hidden.
  const state = { isOpen: false, isChatting: false, locale: document.documentElement.lang, visitor: null, tags: [] };
  const frame = document.createElement("iframe");
  frame.id = "webWidget";
  frame.title = "Chat";
  frame.style.cssText =
    "position:fixed;z-index:999999;right:16px;bottom:16px;width:min(360px,calc(100vw - 32px));height:min(520px,calc(100vh - 32px));border:0;border-radius:16px;background:#fff;box-shadow:0 12px 40px rgb(11 40 82/.3)";
  frame.hidden = true;
  document.body.append(frame);
  // A frame has a document only once it is attached, so this has to follow the append.
  const page = frame.contentDocument;
  page.head.innerHTML = `<style>
    body { display: flex; flex-direction: column; height: 100vh; box-sizing: border-box; margin: 0; color: #0b2852; font: 15px/1.4 system-ui, sans-serif; }
    header { display: flex; justify-content: space-between; padding: 14px 16px; background: #186aff; color: #fff; font-weight: 600; }
    header button { border: 0; background: none; color: inherit; font: inherit; cursor: pointer; }
    main { flex: 1; overflow: auto; padding: 16px; }
    main > div > div { display: contents; }
    main > div { width: fit-content; max-width: 85%; margin: 0 0 8px; padding: 8px 12px; border-radius: 12px; background: #eef3f9; overflow-wrap: anywhere; }
    main > div[data-testid="chat-msg-user"] { margin-left: auto; background: #186aff; color: #fff; }
    #choices button { margin: 0 16px 12px; padding: 8px 14px; border: 1px solid #186aff; border-radius: 20px; background: none; color: #186aff; font: inherit; cursor: pointer; }
    footer > div { display: flex; gap: 8px; padding: 12px; border-top: 1px solid #dde4ee; }
    [data-testid="message-field"] { flex: 1; min-height: 22px; padding: 8px 12px; border: 1px solid #b9c6d8; border-radius: 8px; }
    footer button { border: 0; border-radius: 8px; background: #186aff; color: #fff; padding: 0 14px; font: inherit; cursor: pointer; }
  </style>`;
  page.body.innerHTML = `
    <header><span></span><button type="button"></button></header>
    <main aria-live="polite"></main>
    <div id="choices"><button type="button"></button></div>
    <footer><div>
      <div data-testid="message-field" contenteditable="true" role="textbox"></div>
      <button type="button" data-garden-id="buttons.icon_button"></button>
    </div></footer>`;
  const find = (selector) => page.querySelector(selector);
  const field = find("[data-testid=message-field]");

  // `run` replaces a list instead of changing it, so a listener added during this loop is first
  // called at the next event.
  const tell = (event, details) => {
    for (const listener of listeners[event] ?? []) listener(details);
  };
  // Only the locale "fr" itself gives French; any other value, even "fr-CA", gives English.
  const say = (key) => texts[state.locale === "fr" ? "fr" : "en"][key];
  // The labels depend on both `locale` and `isChatting`, so this has to run after either changes.
  // Messages already shown keep their language.
  const translate = () => {
    find("header span").textContent = say("title");
    find("header button").textContent = say("close");
    find("#choices button").textContent = state.isChatting ? say("end") : say("getInTouch");
    find("footer button").textContent = say("send");
    field.ariaLabel = say("message");
  };
  // Takes markup, since `send` hands over the `innerHTML` of the editable field. The test id also
  // picks the visitor's colours and right-hand side in the style sheet above.
  const addMessage = (html, isVisitor = false) => {
    const message = page.createElement("div");
    if (isVisitor) message.dataset.testid = "chat-msg-user";
    message.innerHTML = "<div><span></span></div>";
    message.querySelector("span").innerHTML = html;
    find("main").append(message);
    message.scrollIntoView();
  };
  // An empty field sends nothing, so a second call right after the first has no effect. The bot
  // replies only while no chat with a person is running.
  const send = () => {
    if (field.innerHTML === "") return;
    addMessage(field.innerHTML, true);
    field.innerHTML = "";
    if (!state.isChatting) addMessage(say("reply"));
  };
  // The guard lets "chat:end" be told once for each chat, though the button, "reset" and the
  // command all come here. The state changes first, so a listener that asks "chat:isChatting" gets
  // false.
  const endChat = () => {
    if (!state.isChatting) return;
    state.isChatting = false;
    translate();
    tell("chat:end");
  };

  field.onkeydown = (event) => {
    // Enter with Shift keeps its usual effect, a line break in the field.
    if (event.key !== "Enter" || event.shiftKey) return;
    event.preventDefault();
    // The page listens to the same key and reads the text first.
    setTimeout(send);
  };
  find("footer button").onclick = () => setTimeout(send);
  find("header button").onclick = () => run("webWidget", "close");
  // One button with two roles: it ends a running chat or starts one. Here the event is told before
  // the state changes, so during "Chat Opened" the answer to "chat:isChatting" is still false.
  find("#choices button").onclick = () => {
    if (state.isChatting) return endChat();
    addMessage(say("getInTouch"), true);
    tell("userEvent", { action: "Chat Opened", category: "Zendesk Web Widget" });
    state.isChatting = true;
    translate();
  };

  const commands = {
    hide: () => {
      frame.hidden = true;
    },
    show: () => {
      frame.hidden = !state.isOpen;
    },
    open: () => {
      // Has to be read before the greeting is added. As "reset" empties the list, the next "open"
      // greets and connects anew; other openings only show the frame.
      const isFirst = find("main").childElementCount === 0;
      state.isOpen = true;
      frame.hidden = false;
      if (!isFirst) return;
      addMessage(say("hello"));
      // Each link of this chain may be absent. The page's function gets a callback, so the token
      // may arrive later than the greeting.
      window.zESettings?.webWidget?.authenticate?.chat?.jwtFn?.((token) => {
        state.token = token;
      });
      // Told after the current script has run, so a listener registered right after "open" still
      // hears it.
      setTimeout(() => tell("chat:connected"));
    },
    close: () => {
      state.isOpen = false;
      frame.hidden = true;
      tell("close");
    },
    // Ends the chat first, so its listeners run while the messages are still there. Whether the
    // frame is open does not change.
    reset: () => {
      endChat();
      find("main").replaceChildren();
    },
    // Clears only the visitor and the token; tags, messages and a running chat stay.
    logout: () => Object.assign(state, { visitor: null, token: undefined }),
    identify: (visitor) => Object.assign(state, { visitor }),
    setLocale: (locale) => {
      state.locale = locale;
      translate();
    },
    updateSettings: () => {},
    "chat:addTags": (tags) => {
      // `tags` may be one tag or a list: wrapping and flattening turns "a" and ["a"] alike into
      // ["a"]. The set drops tags that are already there.
      state.tags = [...new Set([...state.tags, ...[tags].flat()])];
    },
    "chat:removeTags": (tags) => {
      state.tags = state.tags.filter((tag) => ![tags].flat().includes(tag));
    },
    "chat:send": (message) => addMessage(message, true),
    "chat:end": endChat,
  };
  const answers = { "chat:isChatting": () => state.isChatting, display: () => (state.isOpen ? "chat" : "hidden") };

  // The single entry point: "webWidget:on" registers `detail` as a listener, "webWidget:get"
  // returns an answer, and any other kind runs the command called `name`. Unknown names do nothing
  // and give undefined.
  function run(kind, name, detail) {
    if (kind === "webWidget:on") listeners[name] = [...(listeners[name] ?? []), detail];
    else if (kind === "webWidget:get") return answers[name]?.();
    else return commands[name]?.(detail);
  }

  // Fills the labels, which are empty in the markup, so it needs the page, the texts and the state
  // from above.
  translate();
  // What the widget was told, for a test or a curious developer.
  run.state = state;
  window.zE = run;
})();
