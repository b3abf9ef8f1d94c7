/*
 * Puts the cashback guide under a header on a screen of its own; the guide is a tall picture,
 * hence the scroll view around it.
 */
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { ScreenScrollView } from '../ui/screens/ScreenScrollView';
import { CashbackGuide } from './CashbackGuide';

export const CashbackExplainScreen = () => (
  <View style={styles.screen}>
    <BasicHeader title="뮤렌 캐시백 소개" />
    <ScreenScrollView contentContainerStyle={styles.content} tabIndex={0}>
      <CashbackGuide />
    </ScreenScrollView>
  </View>
);

/**
 * The bottom padding belongs to the scrolled content, so it appears after the end of the guide.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  content: { paddingBottom: 48 },
});
