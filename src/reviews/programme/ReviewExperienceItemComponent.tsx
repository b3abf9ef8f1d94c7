/*
 * Shows one product of the review program with its picture, price and remaining stock, and opens
 * the product's page. The stock decides the whole lower part: while pieces are left, there is a
 * gauge and a button, and both the button and the card open the page. At zero, a sold-out text
 * replaces them and the card stops reacting.
 */
import { StyleSheet, View } from 'react-native';
import { openLegacyItem } from '../../catalog/legacy/openLegacyItem';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { RemotePicture } from '../../platform/RemotePicture';
import { won } from '../../text/won';
import { BasicButton } from '../../ui/buttons/BasicButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { resize } from '../../ui/pictures/resize';
import { BlackText } from '../../ui/text/BlackText';
import { TextAtom } from '../../ui/text/TextAtom';
import { EventStockGauge } from './EventStockGauge';

/** Card of a product that invited members can buy and review. */
export function ReviewExperienceItemComponent({
  item,
  isFrom,
}: {
  item: LegacyItem;
  isFrom: string;
}) {
  const navigation = useAppNavigation();
  // A missing stock number counts as sold out, and a missing price hides the price lines instead
  // of showing 0 won.
  const { _id, itemTitle, mainImageUris, teamPurchasePrice = 0, eventStockNumber = 0 } = item;
  const isLeft = eventStockNumber > 0;
  // Passes the loaded item along with its id, and the `reviewExperience` type that tells the
  // product page how it was entered.
  const open = () =>
    openLegacyItem(navigation, {
      itemId: _id,
      itemInfo: item,
      enteringComponent: 'ReviewExperienceEvent',
      type: 'reviewExperience',
      isFrom,
    });
  // The card has no role of its own because the button inside offers the same action. Without
  // stock `onPress` is `undefined`, so a tap does nothing.
  return (
    <Touchable
      accessibilityRole="none"
      activeOpacity={0.8}
      onPress={isLeft ? open : undefined}
      style={styles.card}
      testID="product-card"
    >
      <RemotePicture style={styles.picture} uri={resize(mainImageUris?.[0], 360)} />
      <View style={styles.texts}>
        <BlackText fontSize={16} lineHeight={22} numberOfLines={2} text={itemTitle} />
        {teamPurchasePrice > 0 && (
          <>
            <TextAtom color={ColorPalette.gray60} fontSize={12} text="정상 판매 가격" />
            <BlackText fontWeight="bold" text={won(teamPurchasePrice)} />
          </>
        )}
        {isLeft ? (
          <View style={styles.foot}>
            <EventStockGauge left={eventStockNumber} />
            <BasicButton
              backgroundColor="#EF343D"
              height={32}
              onPress={open}
              sampleExperience
              text="체험하기"
            />
          </View>
        ) : (
          <TextAtom color={ColorPalette.gray60} text="재고 소진" />
        )}
      </View>
    </Touchable>
  );
}

/**
 * The picture and the texts share the free width 1.2 to 2, so the picture gets 37.5% of it. The
 * automatic top margin pushes the gauge and the button to the bottom of the card.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: 12,
    marginHorizontal: 12,
    padding: 12,
    borderRadius: 8,
    backgroundColor: ColorPalette.white,
  },
  picture: { flex: 1.2, aspectRatio: 1, borderRadius: 8 },
  texts: { flex: 2, gap: 4 },
  foot: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    gap: 8,
    marginTop: 'auto',
  },
});
