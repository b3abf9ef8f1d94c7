import type { LegacyItem } from '../../net/records/LegacyItem';
import { withCommas } from '../../text/withCommas';
import { GrayText } from '../../ui/text/GrayText';

interface Props {
  item: Pick<LegacyItem, 'teamPurchasePrice' | 'totalOrderQuantity'>;
  /** The number of buyers is shown only if it is higher than this value. */
  minShownBuyers: number;
}

const cheap = 1000;

export const BuyerCount = ({
  item: { teamPurchasePrice = 0, totalOrderQuantity = 0 },
  minShownBuyers,
}: Props) =>
  totalOrderQuantity > minShownBuyers &&
  teamPurchasePrice > cheap && (
    <GrayText
      dark
      fontSize={12}
      numberOfLines={1}
      text={`${withCommas(totalOrderQuantity)}명 구매 완료`}
    />
  );
