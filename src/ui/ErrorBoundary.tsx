import { leaveBreadcrumb, reportFailure } from '../platform/crashReporter';
import { type ErrorBoundaryProps, SafeErrorBoundary } from './SafeErrorBoundary';

/** A section that fails to draw gives way to the fallback, and the crash reporter hears of it. */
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
