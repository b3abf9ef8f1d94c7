import { ScrollView, StyleSheet, View } from 'react-native';
import { BasicHeader } from '../ui/BasicHeader';
import { ColorPalette } from '../ui/ColorPalette';
import { CashbackGuide } from './CashbackGuide';

export const CashbackExplainScreen = () => (
  <View style={styles.screen}>
    <BasicHeader title="뮤렌 캐시백 소개" />
    <ScrollView contentContainerStyle={styles.content} tabIndex={0}>
      <CashbackGuide />
    </ScrollView>
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  content: { paddingBottom: 48 },
});
