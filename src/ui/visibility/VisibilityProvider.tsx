import { type ComponentProps, createContext, useState } from 'react';
import { InView } from './InView';

function createVisibility() {
  const listeners = new Set<() => void>();
  const visibility = {
    /** Whether the section is in view. `true` until the first measurement. */
    isVisible: true,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    setVisible(isVisible: boolean) {
      if (isVisible === visibility.isVisible) return;
      visibility.isVisible = isVisible;
      for (const notify of [...listeners]) notify();
    },
  };
  return visibility;
}

/** Tells components whether the surrounding `VisibilityProvider` is in view. */
export const VisibilityContext = createContext<ReturnType<typeof createVisibility> | undefined>(
  undefined,
);

/** A section of a page. Its countdowns and carousels pause while the section is out of view. */
export function VisibilityProvider(
  props: Omit<ComponentProps<typeof InView>, 'intersectRatio' | 'onIntersect'>,
) {
  const [visibility] = useState(createVisibility);
  return (
    <VisibilityContext value={visibility}>
      <InView
        {...props}
        intersectRatio={0}
        onIntersect={({ intersecting }) => visibility.setVisible(intersecting)}
      />
    </VisibilityContext>
  );
}
