import type { ReactNode } from 'react';
import { createRoot } from 'react-dom/client';

/** `renderContent` must return a `Modal`. Because of the new root, the modal appears above all open modals. */
export function renderInNewRoot(renderContent: (close: () => void) => ReactNode) {
  const root = createRoot(document.createElement('div'));
  root.render(renderContent(() => root.unmount()));
}
