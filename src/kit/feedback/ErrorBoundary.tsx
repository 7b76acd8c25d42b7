import { Component, type ErrorInfo, type ReactNode } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { FatalErrorNotice } from "./FatalErrorNotice";

interface ErrorBoundaryProps {
  /** Another value tries again what has failed. */
  attempt?: number | string;
  /** Shown in place of the notice. */
  fallback?: ReactNode;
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
    const { fallback = <FatalErrorNotice />, children } = this.props;
    return this.state.hasError ? fallback : children;
  }
}

/** What the data interface adds to its errors. */
function readExtensions(error: unknown) {
  const isDataError = typeof error === "object" && error !== null && "message" in error && "extensions" in error;
  return isDataError ? { extensions: error.extensions } : {};
}
