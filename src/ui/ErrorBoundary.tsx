import { leaveBreadcrumb, reportFailure } from '../platform/crashReporter';
import { type ErrorBoundaryProps, SafeErrorBoundary } from './SafeErrorBoundary';

/**
 * Shows the fallback if its children throw while rendering, and reports the error. For a section that loads data, use
 * `SectionBoundary`.
 */
export function ErrorBoundary({ onError, ...props }: ErrorBoundaryProps) {
  return (
    <SafeErrorBoundary
      {...props}
      onError={(error, info) => {
        onError?.(error, info);
        leaveBreadcrumb({ errorInfo: JSON.stringify(info) });
        reportFailure(error);
      }}
    />
  );
}
