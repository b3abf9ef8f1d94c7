/*
 * Draws a bar with a ticket icon, a label and a download icon, all of it one touch target. The
 * caller supplies the finished label and decides whether the bar is shown at all.
 */
import { StyleSheet } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { RedText } from '../../ui/text/RedText';

export const ProductDetailScreenHeroSectionCouponDownloadButton = ({
  label,
  onPress,
}: {
  label: string;
  onPress: () => void;
}) => (
  <Touchable onPress={onPress} style={styles.bar}>
    <ImageManager source="DoubleTicket" />
    <RedText fontSize={15} fontWeight="bold" text={label} />
    <ImageManager size={20} source="RedDownload" />
  </Touchable>
);

/**
 * A minimum instead of a fixed height lets the bar grow with large system fonts.
 */
const styles = StyleSheet.create({
  bar: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: ColorPalette.red,
    backgroundColor: '#FFF5F5',
  },
});
