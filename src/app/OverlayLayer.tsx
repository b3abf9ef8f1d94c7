import { observer, useLocalObservable } from 'mobx-react-lite';
import { type ComponentType, useEffect } from 'react';
import { mainStack } from '../navigation/mainStack';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { ErrorBoundary } from '../ui/screens/ErrorBoundary';
import { UnthrottledSuspense } from '../ui/screens/UnthrottledSuspense';
import { DeferredBundleStore } from './DeferredBundleStore';
import type { Overlay } from './overlays';

// biome-ignore lint/suspicious/noExplicitAny: each overlay has its own props
type Components = Record<string, ComponentType<any>>;

interface SlotProps {
  name: string;
  overlay: Overlay;
  components: Components;
}

/** Returns a `key` that changes when the overlay has to move to another screen. Use this hook in an `observer`. */
function useRequestKey(onRequest: Overlay['onRequest']) {
  // Not `useState`, because the overlay would first render with the old key.
  const request = useLocalObservable(() => ({ key: 0 }));
  useEffect(() => {
    let isElsewhere = () => true;
    return onRequest?.(() => {
      if (!isElsewhere()) return;
      const hasNewScreen = mainStack.createNewScreenCheck();
      // A link that closes the screen also closes the overlay. If this link requests it again, the overlay has to remount.
      const hasLinkClosedScreen = mainStack.createOutsideCloseCheck();
      isElsewhere = () => hasNewScreen() || hasLinkClosedScreen();
      request.key++;
    });
  }, [onRequest, request]);
  return request.key;
}

const OverlaySlot = observer(function OverlaySlot({ name, overlay, components }: SlotProps) {
  const navigation = useAppNavigation();
  const key = useRequestKey(overlay.onRequest);
  if (overlay.isShown?.() === false) return null;
  const Component = components[name]!;
  return <Component key={key} {...overlay.props?.(navigation)} />;
});

export const OverlayLayer = observer(function OverlayLayer({
  overlays,
}: {
  overlays: Record<string, Overlay>;
}) {
  const components = DeferredBundleStore.bundle as Components | undefined;
  return (
    components &&
    Object.entries(overlays).map(([name, overlay]) => (
      <ErrorBoundary key={name}>
        <UnthrottledSuspense>
          <OverlaySlot components={components} name={name} overlay={overlay} />
        </UnthrottledSuspense>
      </ErrorBoundary>
    ))
  );
});
