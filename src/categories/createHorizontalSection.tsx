import type { ReactNode } from 'react';
import type { SectionRow } from '../catalog/catalogRows';
import { SectionBoundary } from '../ui/screens/SectionBoundary';
import { LazyRenderInView } from '../ui/visibility/LazyRenderInView';

/** Creates a list row for a section. The section's products load even while the section is off the screen. */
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
