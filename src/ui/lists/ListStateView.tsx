import type { ReactNode } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { ColorPalette } from '../ColorPalette';
import { useAnnounceStatus } from '../hooks/useAnnounceStatus';
import { retryFailedQueries } from '../loading/useSharedRetry';
import { BottomSpacer } from '../screens/BottomSpacer';
import { TextAtom } from '../text/TextAtom';

interface Props {
  count: number;
  /** Whether the first or the next page is loading. */
  isLoading: boolean;
  hasFailed?: boolean;
  onRetry: () => void;
  hasMore?: boolean;
  placeholder?: ReactNode;
  emptyText?: string;
  emptyAction?: ReactNode;
  /** Shown below the last row once all rows are loaded. */
  endText?: string;
  failureText?: string;
  footerStyle?: StyleProp<ViewStyle>;
}

/** Shows whether a list is loading, has failed, is empty or has ended. `PagedListFooter` also loads further pages. */
export function ListStateView({
  count,
  isLoading,
  hasFailed = false,
  onRetry,
  hasMore = false,
  placeholder,
  emptyText = '아직 해당 내역이 없습니다.',
  emptyAction,
  endText,
  failureText = '불러오지 못했어요.',
  footerStyle,
}: Props) {
  const isEmpty = count === 0;
  const message = hasFailed ? failureText : isEmpty && emptyText;
  useAnnounceStatus(!isLoading && message);
  if (isLoading) {
    return isEmpty && placeholder ? (
      placeholder
    ) : (
      <View style={isEmpty ? styles.whole : [styles.foot, footerStyle]}>
        <ActivityIndicator
          accessibilityLabel="불러오는 중"
          color={ColorPalette.red}
          size={isEmpty ? 'large' : 'small'}
        />
      </View>
    );
  }
  if (hasFailed) {
    return (
      <View style={isEmpty ? styles.whole : styles.foot}>
        <Sentence text={failureText} />
        <Touchable
          onPress={() => {
            onRetry();
            retryFailedQueries();
          }}
          style={styles.retry}
        >
          <TextAtom color={ColorPalette.gray90} fontWeight="600" text="다시 시도" />
        </Touchable>
      </View>
    );
  }
  if (isEmpty) {
    return (
      <View style={styles.whole}>
        <Sentence text={emptyText} />
        {emptyAction}
      </View>
    );
  }
  return (
    <>
      <View style={[styles.foot, footerStyle]}>
        {!hasMore && endText && <Sentence text={endText} />}
      </View>
      {!hasMore && <BottomSpacer />}
    </>
  );
}

const Sentence = ({ text }: { text: string }) => (
  <TextAtom
    color={ColorPalette.gray60}
    fontSize={15}
    lineHeight={22}
    style={styles.sentence}
    text={text}
  />
);

const styles = StyleSheet.create({
  whole: { minHeight: 240, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 24 },
  foot: { minHeight: 72, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 16 },
  sentence: { textAlign: 'center' },
  retry: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 20,
    borderWidth: 1,
    borderColor: ColorPalette.border,
    borderRadius: 12,
    // Makes the text readable on any background color.
    backgroundColor: ColorPalette.white,
  },
});
