/*
 * Builds components whose code arrives later in a shared bundle. Each draws the fallback until the
 * bundle is in `DeferredBundleStore`, then picks its real component and passes the props on. Since
 * they observe the same store, a bundle loaded for one is there for the others.
 */
import { observer } from 'mobx-react-lite';
import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { type DeferredBundle, DeferredBundleStore } from './DeferredBundleStore';

/** The component throws an error if the download fails. Remounting retries. */
export function createDeferredComponent<Props extends object>(
  selectComponent: (rest: DeferredBundle) => ComponentType<Props>,
  fallback?: ReactNode,
) {
  return observer(function LaterComponent(props: Props) {
    const { bundle } = DeferredBundleStore;
    // The wrapping object makes even a rejection with `undefined` count as a failure.
    const [failure, setFailure] = useState<{ error: unknown }>();
    useEffect(() => {
      DeferredBundleStore.load().catch((error) => setFailure({ error }));
    }, []);
    // Thrown during rendering, because an error boundary doesn't catch a promise that rejects in
    // an effect.
    if (failure) throw failure.error;
    if (!bundle) return fallback;
    const Component = selectComponent(bundle);
    return <Component {...props} />;
  });
}
