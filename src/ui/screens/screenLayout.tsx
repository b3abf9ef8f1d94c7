import type { ReactNode } from 'react';
import { ScreenLoading } from './ScreenLoading';
import { ScreenMessage } from './ScreenMessage';
import { FetchKeyProvider, SectionBoundary } from './SectionBoundary';

/** Lets a screen load or fail without affecting the tab bar or other screens. */
export const screenLayout = ({ children }: { children: ReactNode }) => (
  <FetchKeyProvider>
    <SectionBoundary
      placeholder={<ScreenLoading />}
      renderFailure={(onRetry) => (
        <ScreenMessage
          title="화면을 불러오지 못했어요"
          text="잠시 후 다시 시도해 주세요."
          onRetry={onRetry}
        />
      )}
    >
      {children}
    </SectionBoundary>
  </FetchKeyProvider>
);
