/*
 * Offers the registered cards as a list of checkboxes, or a guide for adding one if there are
 * none. The parent passes in both the cards and the current selection; choices go out through
 * `selectCard` and the stores, and a tick depends on the props alone. An effect picks the first
 * card by default, and a tap picks any other through `handleSelect`.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CardInfo } from '../net/records/UserInfo';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { CheckBoxFullButton } from '../ui/inputs/CheckBoxFullButton';
import { ImageManager } from '../ui/pictures/ImageManager';
import { RedText } from '../ui/text/RedText';
import { WhiteText } from '../ui/text/WhiteText';
import { formatCardLabel, gatewayOf, selectCard } from './cardChoice';

export const AddCardGuide = ({
  onPressPayment,
  width,
  height,
}: {
  onPressPayment: () => void;
  width: number;
  height: number;
}) => (
  <Touchable activeOpacity={0.8} onPress={onPressPayment} style={[styles.guide, { width, height }]}>
    <View style={styles.pill}>
      <RedText fontSize={16} fontWeight="bold" text="결제카드 등록" />
      <ImageManager size={16} source="PlusRed" />
    </View>
    <WhiteText text="한번의 카드 등록으로 3초 간편결제" />
  </Touchable>
);

interface Props {
  data?: CardInfo[];
  representativeCardInfo?: CardInfo;
  isPayingByCard: boolean;
  onPressPayment: () => void;
}

/** Shows the registered cards. Selects the first card if the user pays by card and has selected none. */
export function RegisteredCardList({
  data = [],
  representativeCardInfo,
  isPayingByCard,
  onPressPayment,
}: Props) {
  const window = useZumivoWindowDimensions();
  const [first] = data;
  // Without `isPayingByCard`, merely showing the list would choose a card for a user who pays in
  // another way.
  const needsSelection = !representativeCardInfo && isPayingByCard;
  // Stands above the early return, because hooks have to run in the same order in every render,
  // with or without cards.
  useEffect(() => {
    if (needsSelection && first?.paymentMethodId) selectCard(first);
  }, [needsSelection, first]);

  if (!first) {
    const width = Math.min(window.width - 72, 400);
    // A window 375 wide gives a width of 303 and a height of 303 / 1.6 - 24, about 165. Below a
    // width of 288, the floor of 180 applies and the height stays 156.
    const height = Math.max(width / 1.6, 180) - 24;
    return (
      <View style={styles.centred}>
        <AddCardGuide height={height} onPressPayment={onPressPayment} width={width} />
      </View>
    );
  }
  // A tap, unlike the effect, also sets the card's gateway as the payment method of the order and
  // as the user's default.
  const handleSelect = (card: CardInfo) => {
    selectCard(card);
    OrderStore.setPaymentMethodType(gatewayOf(card));
    UserStore.setUserDefaultPaymentMethod(gatewayOf(card));
  };
  return (
    <View style={styles.cards}>
      {data.map((card) => (
        <CheckBoxFullButton
          checked={
            isPayingByCard && representativeCardInfo?.paymentMethodId === card.paymentMethodId
          }
          height={48}
          key={card.paymentMethodId}
          onPress={() => handleSelect(card)}
          text={formatCardLabel(card)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', paddingVertical: 8 },
  guide: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    borderRadius: 16,
    elevation: 4,
    backgroundColor: ColorPalette.gray80,
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.25)',
  },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 20,
    borderRadius: 22,
    backgroundColor: ColorPalette.white,
  },
  cards: { gap: 8, paddingBottom: 16 },
});
