import { Component, type ErrorInfo, type ReactNode } from 'react';

export interface ErrorBoundaryProps {
  children?: ReactNode;
  fallback?: ReactNode | ((error: unknown, reset: () => void) => ReactNode);
  onError?: (error: unknown, info: ErrorInfo) => void;
}

/** Catches errors that its children throw while rendering. `ErrorBoundary` also reports the errors. */
export class SafeErrorBoundary extends Component<
  ErrorBoundaryProps,
  { failure?: { error: unknown } }
> {
  /**
   * The error is wrapped in an object, so that even a thrown `null` or `undefined` counts as a
   * failure.
   */
  static getDerivedStateFromError = (error: unknown) => ({ failure: { error } });

  state: { failure?: { error: unknown } } = {};

  componentDidCatch(error: unknown, info: ErrorInfo) {
    this.props.onError?.(error, info);
  }

  /**
   * An arrow function, because `render` hands it to the fallback without its object. If the
   * children throw again, the fallback returns.
   */
  reset = () => this.setState({ failure: undefined });

  render() {
    const { children, fallback } = this.props;
    const { failure } = this.state;
    if (!failure) return children;
    // Without a `fallback`, nothing is rendered.
    return typeof fallback === 'function' ? fallback(failure.error, this.reset) : fallback;
  }
}
