import { createContext, type ReactNode, useContext, useState } from "react";

interface PageState {
  /** The page that entered last is a child page. */
  isChildPage: boolean;
  /** How many modals of `useModal` are presented. */
  openedModalsCount: number;
  /** The tab bar carries its shadow. */
  displayToolbarShadow: boolean;
}

interface PageActions {
  setIsChildPage: (isChildPage: boolean) => void;
  addModal: () => void;
  removeModal: () => void;
  setDisplayToolbarShadow: (displayToolbarShadow: boolean) => void;
}

const doNothing = () => undefined;

const PageStateContext = createContext<PageState>({
  isChildPage: false,
  openedModalsCount: 0,
  displayToolbarShadow: false,
});
const PageActionsContext = createContext<PageActions>({
  setIsChildPage: doNothing,
  addModal: doNothing,
  removeModal: doNothing,
  setDisplayToolbarShadow: doNothing,
});

interface PageContextProviderProps {
  /** What the address tells of the first page, until that page does. */
  beginsWithChildPage?: boolean;
  children?: ReactNode;
}

/** What the pages and modals of the patient face tell its shell. Stands around the phone framework's root. */
export function PageContextProvider({ beginsWithChildPage = false, children }: PageContextProviderProps) {
  const [isChildPage, setIsChildPage] = useState(beginsWithChildPage);
  const [openedModalsCount, setOpenedModalsCount] = useState(0);
  const [displayToolbarShadow, setDisplayToolbarShadow] = useState(false);
  const [actions] = useState<PageActions>(() => ({
    setIsChildPage,
    addModal: () => setOpenedModalsCount((count) => count + 1),
    removeModal: () => setOpenedModalsCount((count) => count - 1),
    setDisplayToolbarShadow,
  }));

  return (
    <PageActionsContext value={actions}>
      <PageStateContext value={{ isChildPage, openedModalsCount, displayToolbarShadow }}>{children}</PageStateContext>
    </PageActionsContext>
  );
}

/** Draws its component again with every change: for the shell and the frames of pages. */
export function usePageContext() {
  return useContext(PageStateContext);
}

/** For what only tells the shell something, like every page that can open a modal. */
export function usePageActions() {
  return useContext(PageActionsContext);
}
