import { StyleSheet, View } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { ColorPalette } from '../ColorPalette';
import { ImageManager } from '../pictures/ImageManager';
import { BlackText } from '../text/BlackText';
import { GrayText } from '../text/GrayText';
import { RedText } from '../text/RedText';

interface Props {
  title?: string;
  onPress?: () => void;
  more?: boolean;
  moreText?: string;
  border?: boolean;
  larger?: boolean;
  moreTextRed?: boolean;
  showNextRed?: boolean;
  /** Shows the title "추천 상품" and ignores all props except `onPress`. */
  itemList?: boolean;
}

export function ListHeader({
  title,
  onPress,
  more = true,
  moreText = '더 보기',
  border = true,
  larger = false,
  moreTextRed = false,
  showNextRed = true,
  itemList = false,
}: Props) {
  if (itemList) {
    return (
      <View style={styles.itemList}>
        <Touchable activeOpacity={1} onPress={onPress} style={styles.centered}>
          <BlackText accessibilityRole="header" fontWeight="bold" text="추천 상품" />
        </Touchable>
      </View>
    );
  }
  return (
    <View style={styles.ground}>
      <View style={[styles.band, border && styles.border]}>
        <Touchable activeOpacity={1} onPress={onPress} style={styles.row}>
          <BlackText
            accessibilityRole="header"
            fontSize={larger ? 18 : 16}
            fontWeight="bold"
            style={styles.title}
            text={title}
          />
          {more && (
            <View style={styles.link}>
              {moreTextRed ? (
                <>
                  <RedText fontSize={larger ? 16 : 12} text={moreText} />
                  {showNextRed && <ImageManager size={14} source="NextRed" style={styles.arrow} />}
                </>
              ) : (
                <>
                  <GrayText fontSize={larger ? 14 : 12} text={moreText} />
                  <ImageManager size={12} source="Next" style={styles.arrow} />
                </>
              )}
            </View>
          )}
        </Touchable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  itemList: { paddingHorizontal: 16, backgroundColor: ColorPalette.white },
  centered: { flexDirection: 'row', justifyContent: 'center', paddingVertical: 12 },
  ground: { backgroundColor: ColorPalette.white },
  band: { marginHorizontal: 16 },
  border: { borderBottomWidth: 0.5, borderBottomColor: ColorPalette.line },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 12,
  },
  title: { flexShrink: 1 },
  link: { flexDirection: 'row', alignItems: 'center' },
  arrow: { marginLeft: 3, marginBottom: 1 },
});
