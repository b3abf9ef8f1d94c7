import { observer } from 'mobx-react-lite';
import { ErrorBoundary } from '../ui/ErrorBoundary';

interface Props {
  /** Has to be the same hook on every render. It may read stores. */
  use: () => void;
}

const HookRunner = observer(function Running({ use }: Props) {
  use();
  return null;
});

/** Runs a hook in an error boundary of its own, so that its failure doesn't affect any screen. */
export const IsolatedHook = (props: Props) => (
  <ErrorBoundary>
    <HookRunner {...props} />
  </ErrorBoundary>
);
