import { Component, type ErrorInfo, type ReactNode } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { FatalErrorNotice } from "./FatalErrorNotice";

interface ErrorBoundaryProps {
  /** Another value tries again what has failed. */
  attempt?: number | string;
  children?: ReactNode;
}

/** Shows a notice with a reload button in place of what failed to render, and reports the failure. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { hasError: boolean }> {
  state = { hasError: false };

  static getDerivedStateFromError() {
    return { hasError: true };
  }

  componentDidUpdate({ attempt }: ErrorBoundaryProps) {
    if (this.state.hasError && attempt !== this.props.attempt) this.setState({ hasError: false });
  }

  componentDidCatch(error: unknown, info: ErrorInfo) {
    reportError(error, { ...info, ...readExtensions(error) });
  }

  render() {
    return this.state.hasError ? <FatalErrorNotice /> : this.props.children;
  }
}

/** What the data interface adds to its errors. */
function readExtensions(error: unknown) {
  const isDataError = typeof error === "object" && error !== null && "message" in error && "extensions" in error;
  return isDataError ? { extensions: error.extensions } : {};
}
