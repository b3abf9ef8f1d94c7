import { useAppNavigation } from '../../navigation/useAppNavigation';

const listedDeals = [
  'timeDeal',
  'halfDayDeal_part1',
  'halfDayDeal_part2',
  'brandDeal',
  'newBrandDeal',
];

/** Returns the tap handler of a deal's banner. It opens the screen with the products of the deal, if there is one. */
export function useDealBannerPressHandler(dealType: string) {
  const navigation = useAppNavigation();
  return () => {
    if (!listedDeals.includes(dealType)) return;
    const isFrom = 'ProductDetailScreen_dealBanner';
    navigation.navigate('TimeDealScreen', { isFrom, enteringComponent: isFrom });
  };
}
