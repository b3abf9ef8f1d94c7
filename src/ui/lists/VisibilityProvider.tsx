import { type ComponentProps, createContext, useState } from 'react';
import { InView } from './InView';

function createVisibility() {
  const listeners = new Set<() => void>();
  const visibility = {
    /** As long as nobody has looked. */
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

/** Whether the part of the list in which this is drawn is scrolled into sight. */
export const VisibilityContext = createContext<ReturnType<typeof createVisibility> | undefined>(
  undefined,
);

/**
 * A part of a scrolling list that stays drawn, such as a section above the rows. Countdowns within it stand still while it
 * is scrolled out of sight.
 */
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
