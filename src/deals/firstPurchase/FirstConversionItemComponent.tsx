/*
 * Shows one first-purchase item at the price for the user's current step. A press opens the
 * product only once `steps.open` is reached; before that, a toast asks the user to complete the
 * mission.
 */
import { memo } from 'react';
import { openDealItem } from '../../catalog/legacy/openLegacyItem';
import { priceLabel } from '../../catalog/price/priceLabel';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { showToast } from '../../stores/user/toast';
import { RollingPriceCard } from '../RollingPriceCard';
import { dealType, getPriceAtStep, steps } from './steps';

interface Props {
  item: LegacyItem;
  activeStep: number;
  endedAt?: Date | string;
  enteringComponent: string;
  isFrom: string;
}

export const FirstConversionItemComponent = memo(function FirstConversionItemComponent({
  item,
  activeStep,
  endedAt,
  enteringComponent,
  isFrom,
}: Props) {
  const navigation = useAppNavigation();
  // The defaults cover undefined only; a missing price then enters the price calculation as 0.
  const { teamPurchasePrice = 0, minDealTeamPurchasePrice = 0 } = item;
  const open = () => {
    // The steps are compared as ordered numbers, so this covers each earlier step, and the return
    // prevents the navigation below.
    if (activeStep < steps.open)
      return showToast(
        '잠깐! 1분 만에 미션하고, 더 할인받아 구매하세요!\n 미션을 완료했다면 아래 초록색 버튼을 눌러주세요',
        3000,
      );
    // `endedAt` may be a Date or a string, and both become an ISO string here. It must be a valid
    // date, since toISOString throws otherwise. Without it, the field stays undefined.
    openDealItem(navigation, item, {
      type: dealType,
      enteringComponent,
      initialComponent: enteringComponent,
      dealEndDate: endedAt && new Date(endedAt).toISOString(),
      isFrom,
    });
  };
  return (
    <RollingPriceCard
      item={item}
      onPress={open}
      price={getPriceAtStep(activeStep, teamPurchasePrice, minDealTeamPurchasePrice)}
      label={priceLabel({ dealLabel: '첫구매 특별가' })}
    />
  );
});
