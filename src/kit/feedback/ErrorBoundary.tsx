import { Component, type ComponentType, type ContextType, type ErrorInfo, Fragment, type ReactNode } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { PageEntryContext } from "@/kit/layout/PageEntryContext";
import { FatalErrorNotice } from "./FatalErrorNotice";

interface ErrorBoundaryProps {
  /** Stands around the notice, where a whole page may fail. */
  frame?: ComponentType<{ children?: ReactNode }>;
  children?: ReactNode;
}

/**
 * Shows a notice with a reload button in place of what failed to render, and reports the failure. Whoever comes back to
 * the page finds it tried again.
 */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { hasError: boolean }> {
  static contextType = PageEntryContext;
  declare context: ContextType<typeof PageEntryContext>;
  state = { hasError: false };
  private stopWaiting?: () => void;

  static getDerivedStateFromError() {
    return { hasError: true };
  }

  componentDidMount() {
    this.stopWaiting = this.context(() => this.setState({ hasError: false }));
  }

  componentWillUnmount() {
    this.stopWaiting?.();
  }

  componentDidCatch(error: unknown, info: ErrorInfo) {
    reportError(error, { ...info, ...readExtensions(error) });
  }

  render() {
    const { frame: Frame = Fragment, children } = this.props;
    if (!this.state.hasError) return children;
    return (
      <Frame>
        <FatalErrorNotice />
      </Frame>
    );
  }
}

/** What the data interface adds to its errors. */
function readExtensions(error: unknown) {
  const isDataError = typeof error === "object" && error !== null && "message" in error && "extensions" in error;
  return isDataError ? { extensions: error.extensions } : {};
}
