import { readStoredSignIn } from "../firebase/storedSignIn";
import { hasDraft } from "../storage/drafts";
import { sessionStore } from "../storage/sessionStore";
import { joinTabs } from "./joinTabs";

const patience = 500;
const question = "unsaved?";
const answer = "unsaved in ";
let hasUnsavedForm = () => false;

/** Forms know by themselves whether they hold what somebody has typed. */
export function tellUnsavedForms(hasSome: () => boolean) {
  hasUnsavedForm = hasSome;
}

/**
 * The title of a page that holds words of this person which aren't saved yet, in whichever tab. To be asked before somebody
 * else is signed in there.
 */
export function findUnsavedPage(uid: string): Promise<string | undefined> {
  if (hasUnsavedWords()) return Promise.resolve(nameOwnPage());
  // A sign-in that no other tab shares ends without them.
  if (readStoredSignIn(sessionStore) || !readStoredSignIn()) return Promise.resolve(undefined);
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

/** Every tab does it as long as the person is signed in. */
export function answerOtherTabs(uid: string) {
  const tabs = joinTabs(uid, (event) => {
    if (event === question && hasUnsavedWords()) tabs.tell(answer + nameOwnPage());
  });
  return tabs.leave;
}

function hasUnsavedWords() {
  return hasUnsavedForm() || hasDraft();
}

/** Without the pharmacy's name, which stands before it. */
function nameOwnPage() {
  return document.title.replace(/^.*? \| /, "");
}
