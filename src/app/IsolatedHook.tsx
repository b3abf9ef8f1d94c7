import { observer } from 'mobx-react-lite';
import { ErrorBoundary } from '../ui/ErrorBoundary';

interface Props {
  /** Always the same one. It may read the stores. */
  use: () => void;
}

const HookRunner = observer(function Running({ use }: Props) {
  use();
  return null;
});

/** What the application does beside the screens. If it fails, they stay. */
export const IsolatedHook = (props: Props) => (
  <ErrorBoundary>
    <HookRunner {...props} />
  </ErrorBoundary>
);
