import { StyleSheet } from 'react-native';
import { withCommas } from '../../text/withCommas';
import { wonUnit } from '../../text/won';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { Spinner } from '../../ui/screens/Spinner';
import { Text } from '../../ui/text/Text';
import { TextAtom } from '../../ui/text/TextAtom';

interface Props {
  onPress: () => void;
  price: number;
  label: string;
  backgroundColor: string;
  textColor?: string;
  disabled?: boolean;
  isLoading?: boolean;
}

export const ProductDetailScreenBottomBarButton = ({
  onPress,
  price,
  label,
  backgroundColor,
  textColor = ColorPalette.white,
  disabled,
  isLoading = false,
}: Props) => (
  <Touchable
    activeOpacity={0.8}
    disabled={disabled}
    onPress={onPress}
    style={[styles.button, { backgroundColor }]}
  >
    {isLoading ? (
      <Spinner color={textColor} />
    ) : (
      <>
        <Text style={[styles.price, { color: textColor }]}>
          {withCommas(price)}
          <Text style={styles.won}>{wonUnit}</Text>
        </Text>
        <TextAtom color={textColor} fontWeight="500" text={label} />
      </>
    )}
  </Touchable>
);

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', minHeight: 46, borderRadius: 4 },
  price: { fontSize: 16, fontWeight: 'bold', includeFontPadding: false },
  won: { fontSize: 14 },
});
