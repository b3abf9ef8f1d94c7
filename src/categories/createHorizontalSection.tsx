import type { ReactNode } from 'react';
import type { SectionRow } from '../catalog/catalogRows';
import { LazyRenderInView } from '../ui/lists/LazyRenderInView';
import { SectionBoundary } from '../ui/SectionBoundary';

/** A row of products above a feed. It loads with the screen, and counts as seen only while it is in sight. */
export const createHorizontalSection = (
  key: string,
  renderContent: (isViewable: boolean) => ReactNode,
): SectionRow => ({
  type: 'SECTION',
  key,
  render: () => (
    <LazyRenderInView
      forceRender
      intersectRatio={0}
      render={({ inView }) => <SectionBoundary>{renderContent(inView)}</SectionBoundary>}
      style={{ paddingTop: 8, paddingBottom: 16 }}
    />
  ),
});
