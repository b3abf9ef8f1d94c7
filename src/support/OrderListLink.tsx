/*
 * Renders a sentence with a link to the user's order list in the middle.
 */
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { TextAtom } from '../ui/text/TextAtom';

/**
 * The three parts are laid out side by side with no gap, so any space around the link must be part
 * of these texts.
 */
interface Props {
  textBefore: string;
  textAfter: string;
}

export function OrderListLink({ textBefore, textAfter }: Props) {
  const navigation = useAppNavigation();
  // The small text is a narrow target, so `hitSlop` extends the touch area by 12 on every side.
  return (
    <View style={styles.sentence}>
      <TextAtom color={ColorPalette.gray60} fontSize={13} text={textBefore} />
      <Touchable
        accessibilityRole="link"
        hitSlop={12}
        onPress={() => navigation.navigate('MyOrderListScreen', {})}
      >
        <TextAtom
          color={ColorPalette.red}
          fontSize={13}
          fontWeight="500"
          style={styles.link}
          text="[내 정보 > 주문/배송]"
        />
      </Touchable>
      <TextAtom color={ColorPalette.gray60} fontSize={13} text={textAfter} />
    </View>
  );
}

/**
 * Wrapping moves a part that doesn't fit to the next line.
 */
const styles = StyleSheet.create({
  sentence: { flexDirection: 'row', flexWrap: 'wrap' },
  link: { textDecorationLine: 'underline' },
});
