/*
 * Frames the list of questions with a header, a row for reporting the product and a button for
 * asking a question. The parent supplies the list as `children` and the report action, while
 * asking is handled here.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BasicButton } from '../ui/buttons/BasicButton';
import { ColorPalette } from '../ui/ColorPalette';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { BottomBar } from '../ui/screens/BottomBar';
import { BlackText } from '../ui/text/BlackText';
import { promptGuestToSignIn } from './promptGuestToSignIn';

interface Props {
  /**
   * Required, unlike `onPressReport`, because the button for asking works before the product has
   * loaded.
   */
  productId: string;
  /** `undefined` until the product has loaded. */
  onPressReport?: () => void;
  children: ReactNode;
}

/** The header and the buttons of the screen. They are also shown while the questions load. */
export function ProductQuestionScreenLayout({ productId, onPressReport, children }: Props) {
  const navigation = useAppNavigation();
  // A truthy result from `promptGuestToSignIn` stops here, so the question form opens only when
  // that call returns something falsy.
  const ask = () =>
    promptGuestToSignIn() || navigation.navigate('AddItemQuestionScreen', { productId });
  return (
    <View style={styles.screen}>
      <BasicHeader border title="상품문의" />
      <View style={styles.report}>
        <BlackText
          lineHeight={20}
          numberOfLines={2}
          style={styles.appeal}
          text="주미보에 부적절한 상품의 경우 신고하여 주시기 바립니다."
        />
        <BasicButton fontSize={14} height={36} onPress={onPressReport} text="신고하기" />
      </View>
      <View style={styles.list}>{children}</View>
      <BottomBar>
        <View style={styles.ask}>
          <BasicButton
            fontSize={16}
            fontWeight="bold"
            height={46}
            onPress={ask}
            red
            text="문의하기"
          />
        </View>
      </BottomBar>
    </View>
  );
}

/**
 * `flex: 1` gives the list the height left between the report row and the bottom bar, which keeps
 * the button for asking in view however long the list is.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.ground },
  report: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: 16,
    backgroundColor: ColorPalette.white,
  },
  appeal: { width: '60%' },
  list: { flex: 1, marginTop: 8 },
  ask: { padding: 12, backgroundColor: ColorPalette.white },
});
