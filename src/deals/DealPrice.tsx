import { StyleSheet, View } from 'react-native';
import { BuyersPrice } from '../catalog/price/BuyersPrice';
import { won } from '../text/won';
import { ColorPalette } from '../ui/ColorPalette';
import { RedText } from '../ui/RedText';

interface Props {
  label?: string | false;
  /** Won. */
  price: number;
  saving: number;
}

/** What a deal costs, and how much less than usual that is, marked as with a felt pen. */
export const DealPrice = ({ label, price, saving }: Props) => (
  <View style={styles.line}>
    <BuyersPrice
      label={label}
      labelLook={{ fontSize: 14 }}
      look={{ color: ColorPalette.red, fontSize: 20 }}
      price={price}
      style={styles.line}
      unitSize={14}
    />
    {saving > 0 && (
      <View>
        <View style={styles.band} />
        <RedText fontSize={13} lineHeight={18} text={`${won(saving)} 할인`} />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', columnGap: 4 },
  band: {
    position: 'absolute',
    right: 0,
    bottom: 4,
    left: 0,
    height: 8,
    backgroundColor: '#FFE3E1',
  },
});
