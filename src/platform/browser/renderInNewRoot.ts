import type { ReactNode } from 'react';
import { createRoot } from 'react-dom/client';

/**
 * Browser only: draws something of its own beside the application, so that code outside React can show it. Every call
 * mounts anew, because modals stack by the order of mounting: one that was always there would lie under later sheets.
 */
export function renderInNewRoot(renderContent: (close: () => void) => ReactNode) {
  const root = createRoot(document.createElement('div'));
  root.render(renderContent(() => root.unmount()));
}
