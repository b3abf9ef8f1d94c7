/*
 * Frames the selection of a product for a question, with a title above the content and a confirm
 * button below it. The content takes the height that is left, so a long list can scroll while the
 * button stays in view. The layout knows nothing about the selection.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FullWidthButton } from '../ui/buttons/FullWidthButton';
import { ColorPalette } from '../ui/ColorPalette';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { BottomBar } from '../ui/screens/BottomBar';
import { Heading } from '../ui/text/Heading';

interface Props {
  children: ReactNode;
  /**
   * Must be true only once something is selected, since `onConfirm` receives no arguments and the
   * caller has to know the choice.
   */
  canConfirm: boolean;
  onConfirm: () => void;
}

export const QuestionSelectionLayout = ({ children, canConfirm, onConfirm }: Props) => (
  <View style={styles.screen}>
    <BasicHeader border title="문의하기" />
    <Heading style={styles.heading} text="문의하실 상품을 선택해주세요" />
    <View style={styles.content}>{children}</View>
    <BottomBar>
      <View style={styles.bar}>
        <FullWidthButton bold disabled={!canConfirm} onPress={onConfirm} red text="확인" />
      </View>
    </BottomBar>
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  heading: { paddingHorizontal: 16, paddingTop: 20, paddingBottom: 12 },
  content: { flex: 1 },
  bar: { paddingVertical: 10 },
});
