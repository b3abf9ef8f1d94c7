import type { ReactNode } from 'react';
import { createRoot } from 'react-dom/client';

/** Browser only. Each call mounts a new root, so that the content appears on top of all open modals. */
export function renderInNewRoot(renderContent: (close: () => void) => ReactNode) {
  const root = createRoot(document.createElement('div'));
  root.render(renderContent(() => root.unmount()));
}
