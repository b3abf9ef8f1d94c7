/*
 * Draws one card of a coupon exchange, with either a button or a grey label at the bottom that
 * tells why the exchange is closed. It keeps no state and sends no requests: two flags from the
 * parent decide which of the two is drawn, and a press is passed on to onPress.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager, type PictureName } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';
import { RedText } from '../ui/text/RedText';
import { TextAtom } from '../ui/text/TextAtom';
import { WhiteText } from '../ui/text/WhiteText';

interface Props {
  source: PictureName;
  couponBadge?: string;
  couponTitle: string;
  /** A text with the price, such as "교환가: 100 P". */
  explainTitle: string;
  /** Whether the user has too few points. `false` while the balance is unknown. */
  isTooExpensive: boolean;
  /**
   * Takes precedence over isTooExpensive in the label: with both set, the card says that today's
   * exchange is done, not that points are short.
   */
  isAlreadyGetToday?: boolean;
  /**
   * Joined to the button text without a space, so the caller has to include one if it is wanted.
   * The accessibility label leaves this text out.
   */
  availableButtonText?: string;
  onPress: () => void;
}

/**
 * The closed state is a plain View with the same frame as the button, so the card keeps its layout
 * but can't be pressed.
 */
export const CheckInExchangeCard = ({
  source,
  couponBadge,
  couponTitle,
  explainTitle,
  isTooExpensive,
  isAlreadyGetToday = false,
  availableButtonText = '',
  onPress,
}: Props) => (
  <View style={styles.card}>
    <ImageManager size={120} source={source} style={styles.picture} />
    {couponBadge && <RedText fontWeight="bold" text={couponBadge} />}
    <BlackText fontSize={18} fontWeight="bold" text={couponTitle} />
    <TextAtom
      color={ColorPalette.gray60}
      fontSize={12}
      lineHeight={17}
      numberOfLines={2}
      text={explainTitle}
    />
    <View style={styles.button}>
      {!isTooExpensive && !isAlreadyGetToday ? (
        <Touchable
          accessibilityLabel={`${couponTitle} 교환하기`}
          onPress={onPress}
          style={[styles.frame, styles.open]}
        >
          <WhiteText fontWeight="bold" text={`교환하기${availableButtonText}`} />
        </Touchable>
      ) : (
        <View style={[styles.frame, styles.closed]}>
          <TextAtom
            color={ColorPalette.gray60}
            text={isAlreadyGetToday ? '오늘 교환 완료' : '금액 부족'}
          />
        </View>
      )}
    </View>
  </View>
);

/**
 * With a basis of 45% two cards fit in a wrapping row, as three would need 135%, and flexGrow
 * shares out the rest. The button area takes the spare height and aligns to its end, so buttons
 * line up in cards with texts of different length.
 */
const styles = StyleSheet.create({
  card: {
    flexBasis: '45%',
    flexGrow: 1,
    gap: 6,
    padding: 14,
    borderWidth: 1,
    borderColor: ColorPalette.line,
    borderRadius: 12,
    backgroundColor: ColorPalette.white,
  },
  picture: { alignSelf: 'center' },
  button: { flex: 1, justifyContent: 'flex-end', paddingTop: 8 },
  frame: { alignItems: 'center', justifyContent: 'center', minHeight: 44, borderRadius: 6 },
  open: { backgroundColor: ColorPalette.rewardRed },
  closed: { backgroundColor: ColorPalette.gray10 },
});
