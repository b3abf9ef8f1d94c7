import { StyleSheet, View } from 'react-native';
import type { PriceLabel } from '../catalog/price/priceLabel';
import { SalePrice } from '../catalog/price/SalePrice';
import { ColorPalette } from '../ui/ColorPalette';
import { SavingText } from './SavingText';

interface Props {
  label: PriceLabel;
  price: number;
  saving: number;
}

export const DealPrice = ({ label, price, saving }: Props) => (
  <View style={styles.line}>
    <SalePrice
      label={label}
      labelProps={{ fontSize: 14 }}
      amountProps={{ color: ColorPalette.red, fontSize: 20 }}
      price={price}
      style={styles.line}
      unitFontSize={14}
    />
    {saving > 0 && (
      <View>
        <SavingText saving={saving} />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', columnGap: 4 },
});
