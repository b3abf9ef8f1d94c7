/*
 * Draws one product row of a brand deal by filling the slots of DealRow: a badge, a unit for the
 * order count, and a price strip as its children. DealRow handles the picture, the title and the
 * tap, so just the price logic lives here. The deal type both selects the price to compare with
 * and travels on to DealRow, which passes it along when the product is opened.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { savingOf } from '../../catalog/price/savingOf';
import { BrandDealBadge } from '../../deals/time/DealItemComponent';
import { won } from '../../text/won';
import { ColorPalette } from '../../ui/ColorPalette';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { GrayText } from '../../ui/text/GrayText';
import { ScreenReaderLabel } from '../../ui/text/ScreenReaderLabel';
import { WhiteText } from '../../ui/text/WhiteText';
import { DealRow, type DealRowProps } from './DealRow';

/** A product of a brand deal. */
export const BrandDealItemList = memo(function BrandDealItemList({
  dealType = 'brandDeal',
  ...row
}: DealRowProps) {
  // A missing deal price becomes 0, and 0 hides the whole strip, so the row then ends with the
  // order gauge.
  const { minDealTeamPurchasePrice = 0, teamPurchasePrice, individualPurchasePrice } = row.item;
  // With an individual price of 12,000, a team price of 9,000 and a deal price of 7,000,
  // 'grovioBrand' strikes out 12,000 and other deal types strike out 9,000. Without a positive
  // saving the old price is left out.
  const formerPrice = dealType === 'grovioBrand' ? individualPurchasePrice : teamPurchasePrice;
  return (
    <DealRow {...row} badge={<BrandDealBadge />} dealType={dealType} unit="명">
      {minDealTeamPurchasePrice > 0 && (
        <View style={styles.prices}>
          <ImageManager source="BrandDealPriceBackground" style={StyleSheet.absoluteFill} />
          {formerPrice !== undefined && savingOf(minDealTeamPurchasePrice, formerPrice) > 0 && (
            <ScreenReaderLabel style={styles.former} text={`기존가 ${won(formerPrice)}`}>
              <GrayText dark fontSize={11} text="기존가" />
              <GrayText dark fontSize={12} style={styles.struck} text={won(formerPrice)} />
            </ScreenReaderLabel>
          )}
          <View style={styles.price}>
            <WhiteText fontSize={15} fontWeight="bold" text={won(minDealTeamPurchasePrice)} />
          </View>
        </View>
      )}
    </DealRow>
  );
});

/**
 * The automatic left margin of price keeps it at the right end even when the former price isn't
 * drawn.
 */
const styles = StyleSheet.create({
  prices: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 40,
    // A small padding, so that two prices of a million won fit side by side on a narrow phone.
    paddingLeft: 8,
    borderRadius: 20,
    overflow: 'hidden',
    backgroundColor: ColorPalette.blush,
  },
  former: { flexShrink: 1 },
  struck: { textDecorationLine: 'line-through' },
  price: {
    justifyContent: 'center',
    minHeight: 40,
    marginLeft: 'auto',
    paddingHorizontal: 8,
    borderRadius: 20,
    backgroundColor: ColorPalette.priceRed,
  },
});
