import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FullPageLoading } from '../ui/screens/FullPageLoading';
import { ScreenMessage } from '../ui/screens/ScreenMessage';
import type { usePageLoad } from './usePageLoad';

interface Props {
  state: ReturnType<typeof usePageLoad>['state'];
  onRetry: () => void;
  /** The button is visible only while the page loads. */
  backButton?: ReactNode;
}

export function PageLoadOverlay({ state, onRetry, backButton }: Props) {
  if (state === 'shown') return null;
  if (state === 'loading')
    return (
      <>
        <FullPageLoading />
        {backButton}
      </>
    );
  return (
    <View style={StyleSheet.absoluteFill}>
      <ScreenMessage
        onRetry={onRetry}
        text="잠시 후 다시 시도해 주세요."
        title="페이지를 불러오지 못했어요"
      />
    </View>
  );
}
