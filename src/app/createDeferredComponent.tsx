import { observer } from 'mobx-react-lite';
import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { type DeferredBundle, DeferredBundleStore } from './DeferredBundleStore';

/**
 * Creates a component from `deferredBundle.ts`. It loads the bundle if necessary, and shows `fallback` until then.
 * After a failed download, mounting it again retries.
 */
export function createDeferredComponent<Props extends object>(
  selectComponent: (rest: DeferredBundle) => ComponentType<Props>,
  fallback?: ReactNode,
) {
  return observer(function LaterComponent(props: Props) {
    const { bundle } = DeferredBundleStore;
    const [failure, setFailure] = useState<{ error: unknown }>();
    useEffect(() => {
      DeferredBundleStore.load().catch((error) => setFailure({ error }));
    }, []);
    if (failure) throw failure.error;
    if (!bundle) return fallback;
    const Component = selectComponent(bundle);
    return <Component {...props} />;
  });
}
