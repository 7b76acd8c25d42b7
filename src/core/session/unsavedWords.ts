import { joinTabs } from "./joinTabs";

const patience = 500;
const question = "unsaved?";
const answer = "unsaved in ";
const holders: (() => boolean)[] = [];

/** For whatever keeps what somebody has typed: it is asked before the session behind all open tabs ends. */
export function tellUnsavedWords(hasSome: () => boolean) {
  holders.push(hasSome);
}

/** The title of a page that holds some, in this tab or another one of the person's. */
export function findUnsavedPage(uid: string): Promise<string | undefined> {
  if (hasUnsavedWords()) return Promise.resolve(document.title);
  return new Promise((resolve) => {
    const end = (title?: string) => {
      clearTimeout(timer);
      tabs.leave();
      resolve(title);
    };
    const tabs = joinTabs(uid, (event) => event.startsWith(answer) && end(event.slice(answer.length)));
    const timer = setTimeout(end, patience);
    tabs.tell(question);
  });
}

/** To be done by every tab as long as the person is signed in. */
export function answerOtherTabs(uid: string) {
  const tabs = joinTabs(uid, (event) => {
    if (event === question && hasUnsavedWords()) tabs.tell(answer + document.title);
  });
  return tabs.leave;
}

function hasUnsavedWords() {
  return holders.some((hasSome) => hasSome());
}
