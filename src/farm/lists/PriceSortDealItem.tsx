/*
 * Renders a deal as a row with its sale price. The saving against the team purchase price decides
 * the rest: with one, the row shows the saving and the price that will return; without one, it
 * shows the rating.
 */
import { memo } from 'react';
import { RatingComponentVer2 } from '../../catalog/legacy/RatingComponentVer2';
import { priceLabel } from '../../catalog/price/priceLabel';
import { SalePrice } from '../../catalog/price/SalePrice';
import { savingOf } from '../../catalog/price/savingOf';
import { SavingText } from '../../deals/SavingText';
import { won } from '../../text/won';
import { ColorPalette } from '../../ui/ColorPalette';
import { GrayText } from '../../ui/text/GrayText';
import { DealRow, type DealRowProps } from './DealRow';

export const PriceSortDealItem = memo(function PriceSortDealItem(row: DealRowProps) {
  // Both prices default to 0, so an item without them still renders.
  const { minDealTeamPurchasePrice: price = 0, teamPurchasePrice = 0 } = row.item;
  const saving = savingOf(price, teamPurchasePrice);
  // The deal type and unit come after the spread and override the same props in the row. The
  // discount label depends on the same saving test as the lines below the price, so they appear
  // together.
  return (
    <DealRow {...row} dealType="timeDeal" unit="개">
      <SalePrice
        label={priceLabel({ dealLabel: saving > 0 ? '할인가' : undefined })}
        amountProps={{ color: ColorPalette.red }}
        price={price}
      />
      {saving > 0 ? (
        <>
          <SavingText saving={saving} />
          <GrayText dark fontSize={12} text={`곧 ${won(teamPurchasePrice)}으로 돌아가요`} />
        </>
      ) : (
        <RatingComponentVer2 item={row.item} />
      )}
    </DealRow>
  );
});
