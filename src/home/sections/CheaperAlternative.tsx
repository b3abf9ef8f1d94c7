/*
 * Loads a cheaper alternative and shows it as a card, or nothing if the response lacks a required
 * field. The component suspends while it loads. The response only fills the card: the destination
 * of a tap comes from the enabled PMF link with the lowest priority number.
 */
import { useSuspenseQuery } from '@tanstack/react-query';
import { observer } from 'mobx-react-lite';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';
import { UserStore } from '../../stores/UserStore';
import { useRefetchCacheWhenStale } from '../../ui/loading/useRefetchCacheWhenStale';
import { byPriority, getEnabledPMFLinks, openPMFLink } from '../quickLinks/pmfLinks';
import { CheaperAlternativeCard } from './CheaperAlternativeCard';

const loadAlternative = async () => {
  const response = await BackendApis.getAlternativeItems();
  // Query functions must not return `undefined`, so a response without usable data becomes `null`,
  // which hides the card.
  return (response?.status === 200 && response.data) || null;
};

/** A cheaper alternative to a product that the user has recently viewed. */
export const CheaperAlternative = observer(function CheaperAlternative() {
  const navigation = useAppNavigation();
  // The user ID keeps the cached results of different users apart.
  const queryKey = ['alternativeItem', UserStore.userId];
  useRefetchCacheWhenStale(queryKey);
  const { data } = useSuspenseQuery({
    queryKey,
    queryFn: loadAlternative,
  });
  // A discount of 0 hides the card, too.
  if (!data?.itemImageUri || !data.itemName || !data.discountRate) return null;
  const { title = '', itemName, itemImageUri, discountRate } = data;
  return (
    <CheaperAlternativeCard
      data={{ title, recentProduct: { image: itemImageUri, title: itemName }, discountRate }}
      onPress={() => {
        // `getEnabledPMFLinks` returns a new array, so sorting it in place doesn't reorder the
        // store.
        const [first] = getEnabledPMFLinks().sort(byPriority);
        if (!first) return;
        BackendApis.viewAlternativeItem();
        openPMFLink(navigation, first, '&isFrom=RecommendationsScreen');
      }}
    />
  );
});
