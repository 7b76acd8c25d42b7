import { createContext, type ReactNode, useContext, useState } from "react";

interface PageContextValue {
  /** The page that entered last is a child page. */
  isChildPage: boolean;
  setIsChildPage: (isChildPage: boolean) => void;
  /** How many modals of `useModal` are presented. */
  openedModalsCount: number;
  addModal: () => void;
  removeModal: () => void;
  /** The tab bar carries its shadow. */
  displayToolbarShadow: boolean;
  setDisplayToolbarShadow: (displayToolbarShadow: boolean) => void;
}

const doNothing = () => undefined;

export const PageContext = createContext<PageContextValue>({
  isChildPage: false,
  setIsChildPage: doNothing,
  openedModalsCount: 0,
  addModal: doNothing,
  removeModal: doNothing,
  displayToolbarShadow: false,
  setDisplayToolbarShadow: doNothing,
});

/** What the pages and modals of the patient face tell its shell. Stands around the phone framework's root. */
export function PageContextProvider({ children }: { children?: ReactNode }) {
  const [isChildPage, setIsChildPage] = useState(false);
  const [openedModalsCount, setOpenedModalsCount] = useState(0);
  const [displayToolbarShadow, setDisplayToolbarShadow] = useState(false);

  const value: PageContextValue = {
    isChildPage,
    setIsChildPage,
    openedModalsCount,
    addModal: () => setOpenedModalsCount((count) => count + 1),
    removeModal: () => setOpenedModalsCount((count) => count - 1),
    displayToolbarShadow,
    setDisplayToolbarShadow,
  };

  return <PageContext value={value}>{children}</PageContext>;
}

export function usePageContext() {
  return useContext(PageContext);
}
