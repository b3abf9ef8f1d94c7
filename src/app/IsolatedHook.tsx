import { observer } from 'mobx-react-lite';
import { ErrorBoundary } from '../ui/screens/ErrorBoundary';

interface Props {
  /** Must be the same hook on every render. */
  use: () => void;
}

const HookRunner = observer(function HookRunner({ use }: Props) {
  use();
  return null;
});

/** Runs a hook in its own error boundary, so that an error in the hook doesn't affect any screen. */
export const IsolatedHook = (props: Props) => (
  <ErrorBoundary>
    <HookRunner {...props} />
  </ErrorBoundary>
);
