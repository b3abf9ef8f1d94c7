import { type ComponentProps, createContext, useState } from 'react';
import { InView } from './InView';

function createVisibility() {
  const listeners = new Set<() => void>();
  const sight = {
    /** As long as nobody has looked. */
    isSeen: true,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    note(isSeen: boolean) {
      if (isSeen === sight.isSeen) return;
      sight.isSeen = isSeen;
      for (const hear of [...listeners]) hear();
    },
  };
  return sight;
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
  const [sight] = useState(createVisibility);
  return (
    <VisibilityContext value={sight}>
      <InView
        {...props}
        intersectRatio={0}
        onIntersect={({ intersecting }) => sight.note(intersecting)}
      />
    </VisibilityContext>
  );
}
