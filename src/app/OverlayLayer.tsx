import { observer } from 'mobx-react-lite';
import type { ComponentType } from 'react';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { ErrorBoundary } from '../ui/ErrorBoundary';
import { Suspense } from '../ui/Suspense';
import { DeferredBundleStore } from './DeferredBundleStore';
import type { Overlay } from './overlays';

// biome-ignore lint/suspicious/noExplicitAny: each overlay has properties of its own
type Components = Record<string, ComponentType<any>>;

interface SlotProps {
  name: string;
  overlay: Overlay;
  components: Components;
}

const OverlaySlot = observer(function OverlaySlot({ name, overlay, components }: SlotProps) {
  const navigation = useAppNavigation();
  if (overlay.isShown?.() === false) return null;
  const Component = components[name]!;
  return <Component {...overlay.props?.(navigation)} />;
});

/**
 * Draws the overlays that want to be seen. None of them is worth waiting for while the first products are on their way:
 * they come with the rest of the shop. One that fails takes nobody along.
 */
export const OverlayLayer = observer(function OverlayLayer({
  overlays,
}: {
  overlays: Record<string, Overlay>;
}) {
  const components = DeferredBundleStore.rest as Components | undefined;
  return (
    components &&
    Object.entries(overlays).map(([name, overlay]) => (
      <ErrorBoundary key={name}>
        <Suspense>
          <OverlaySlot components={components} name={name} overlay={overlay} />
        </Suspense>
      </ErrorBoundary>
    ))
  );
});
