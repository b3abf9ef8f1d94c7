import { observer } from 'mobx-react-lite';
import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { type DeferredBundle, DeferredBundleStore } from './DeferredBundleStore';

/**
 * A component out of `deferredBundle.ts`, whose code is loaded now if it is not there yet; `waiting` stands in its place
 * until then. A failed download is forgotten when the component is opened or tried again.
 */
export function createDeferredComponent<Props extends object>(
  choose: (rest: DeferredBundle) => ComponentType<Props>,
  waiting?: ReactNode,
) {
  return observer(function LaterComponent(props: Props) {
    const { rest } = DeferredBundleStore;
    const [failure, setFailure] = useState<{ error: unknown }>();
    useEffect(() => {
      DeferredBundleStore.load().catch((error) => setFailure({ error }));
    }, []);
    if (failure) throw failure.error;
    if (!rest) return waiting;
    const Component = choose(rest);
    return <Component {...props} />;
  });
}
