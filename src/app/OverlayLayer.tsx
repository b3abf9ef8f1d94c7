import { observer } from 'mobx-react-lite';
import { type ComponentType, Suspense, useState } from 'react';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { ErrorBoundary } from '../ui/ErrorBoundary';
import { lazyComponent } from './lazyComponent';
import type { Overlay } from './overlays';

type LoadableOverlay = Overlay & Required<Pick<Overlay, 'load'>>;

const OverlaySlot = observer(function OverlaySlot({ overlay }: { overlay: LoadableOverlay }) {
  const navigation = useAppNavigation();
  const [Component] = useState<ComponentType>(() => lazyComponent(overlay.load));
  return overlay.isShown?.() === false ? null : <Component {...overlay.props?.(navigation)} />;
});

/** Draws the overlays that have a component and want to be seen. One that fails takes nobody along. */
export const OverlayLayer = ({ overlays }: { overlays: Overlay[] }) =>
  overlays
    .filter((overlay): overlay is LoadableOverlay => overlay.load !== undefined)
    .map((overlay) => (
      <ErrorBoundary key={overlay.name}>
        <Suspense>
          <OverlaySlot overlay={overlay} />
        </Suspense>
      </ErrorBoundary>
    ));
