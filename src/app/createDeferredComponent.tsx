import { observer } from 'mobx-react-lite';
import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { type DeferredBundle, DeferredBundleStore } from './DeferredBundleStore';

/**
 * A component out of `deferredBundle.ts`, whose code is loaded now if it is not there yet; `fallback` stands in its place
 * until then. A failed download is forgotten when the component is opened or tried again.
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
