/*
 * Makes the deal banner open `TimeDealScreen` for the listed deal types, with the banner as the
 * origin; for other types a press does nothing.
 */
import { useAppNavigation } from '../../navigation/useAppNavigation';

const listedDeals = [
  'timeDeal',
  'halfDayDeal_part1',
  'halfDayDeal_part2',
  'brandDeal',
  'newBrandDeal',
];

export function useDealBannerPressHandler(dealType: string) {
  const navigation = useAppNavigation();
  return () => {
    if (!listedDeals.includes(dealType)) return;
    const isFrom = 'ProductDetailScreen_dealBanner';
    navigation.navigate('TimeDealScreen', { isFrom, enteringComponent: isFrom });
  };
}
