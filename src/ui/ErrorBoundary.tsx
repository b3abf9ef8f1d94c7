import { leaveBreadcrumb, reportFailure } from '../platform/crashReporter';
import { type ErrorBoundaryProps, SafeErrorBoundary } from './SafeErrorBoundary';

/** Reports render errors of its children. For a section that loads data, use `SectionBoundary`. */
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
