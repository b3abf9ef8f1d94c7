import { useAppNavigation } from '../../navigation/useAppNavigation';

const listedDeals = [
  'timeDeal',
  'halfDayDeal_part1',
  'halfDayDeal_part2',
  'brandDeal',
  'newBrandDeal',
];

/** Gives the press that leads to the other products of the deal, for deals that have a screen. */
export function useDealBannerPressHandler(dealType: string) {
  const navigation = useAppNavigation();
  return () => {
    if (!listedDeals.includes(dealType)) return;
    const isFrom = 'ProductDetailScreen_dealBanner';
    navigation.navigate('TimeDealScreen', { isFrom, enteringComponent: isFrom });
  };
}
