import { leaveBreadcrumb, reportFailure } from '../../platform/crashReporter';
import { type ErrorBoundaryProps, SafeErrorBoundary } from './SafeErrorBoundary';

/** Reports render errors of its children. `SectionBoundary` also handles loading. */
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
