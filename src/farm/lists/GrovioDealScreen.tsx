import { useItemPages } from '../../catalog/legacy/useItemPages';
import { useNewBrandDealQueries } from '../../deals/brand/useNewBrandDealQueries';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { FarmItemList } from '../FarmItemList';
import { FarmScreen } from '../FarmScreen';
import { finishQuest } from '../finishQuest';
import { QuestBar } from '../QuestBar';

/** The products of one kind of deal. */
export function GrovioDealScreen() {
  const {
    dealType = '',
    title,
    image,
    ratio,
    enteringComponent,
    enteringLocation = 'default',
  } = useRouteParams('GrovioDealScreen');
  const isOfBrands = dealType === 'grovioBrand';
  const brandDeals = useNewBrandDealQueries({
    priorityScreen: 'grovio',
    isAllBrandDeal: isOfBrands,
    enabledBrandDealType: false,
  });
  const ofType = useItemPages({
    queryKey: ['dealItemsByType', dealType],
    enabled: !isOfBrands,
    load: async (start) => {
      const answer = await BackendApis.getDealItemsByType(dealType, start);
      const count = answer?.data?.length;
      return answer && { ...answer, nextPage: count ? start + count : null };
    },
  });
  return (
    <FarmScreen
      bar={
        enteringComponent === 'Grovio_grovioBrandDealScreenBrowsingQuest' && (
          <QuestBar
            after="초간 구경하면 물 30g을 받아요"
            onEnd={() =>
              finishQuest(undefined, () => BackendApis.questCompleteFromBrandDealBrowsingAdItem())
            }
          />
        )
      }
      image={image}
      ratio={ratio}
      title={title}
    >
      <FarmItemList
        dealType={dealType}
        isFrom={`${dealType}#${enteringLocation}`}
        pages={isOfBrands ? brandDeals.pages : ofType}
        type={`Grovio_${dealType}DealScreen`}
      />
    </FarmScreen>
  );
}
