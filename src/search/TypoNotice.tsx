/*
 * Says that the results belong to the corrected query, and offers a search for the text as it was
 * typed. The caller decides what that search does.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { Text } from '../ui/text/Text';

interface Props {
  refinedQuery: string;
  typedQuery: string;
  onPressTyped: () => void;
}

/**
 * The particle is written as "(으)로" because its form depends on the last sound of the query, which
 * can be any text.
 */
export const TypoNotice = ({ refinedQuery, typedQuery, onPressTyped }: Props) => (
  <View style={styles.notice}>
    <Text style={styles.line}>
      <Text style={styles.bold}>{refinedQuery}</Text>(으)로 검색한 결과입니다.
    </Text>
    <Touchable hitSlop={{ bottom: 8 }} onPress={onPressTyped} style={styles.offer}>
      <Text style={styles.line}>
        입력하신 <Text style={[styles.bold, styles.typed]}>{typedQuery}</Text>(으)로
        검색하시겠습니까?
      </Text>
    </Touchable>
  </View>
);

/**
 * `offer` has a minimum height for tapping, and `hitSlop` asks for 8 more points below it.
 */
const styles = StyleSheet.create({
  notice: { paddingHorizontal: 16, paddingTop: 8, paddingBottom: 4 },
  line: { fontSize: 14, lineHeight: 20, color: ColorPalette.text },
  bold: { fontWeight: 'bold' },
  typed: { color: ColorPalette.red, textDecorationLine: 'underline' },
  offer: { minHeight: 36, justifyContent: 'center' },
});
