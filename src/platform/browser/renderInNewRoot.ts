import type { ReactNode } from 'react';
import { createRoot } from 'react-dom/client';

/**
 * Browser only: renders content outside the app's React tree, so that code outside React can show it. Each call mounts
 * a new root, because modals are stacked in the order of mounting, and later sheets would cover a permanent root.
 */
export function renderInNewRoot(renderContent: (close: () => void) => ReactNode) {
  const root = createRoot(document.createElement('div'));
  root.render(renderContent(() => root.unmount()));
}
