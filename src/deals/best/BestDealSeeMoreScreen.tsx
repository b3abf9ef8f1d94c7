import { StyleSheet, View } from 'react-native';
import { ItemOfUserComponent } from '../../catalog/legacy/ItemOfUserComponent';
import { PagedItemList } from '../../catalog/legacy/PagedItemList';
import { useItemPages } from '../../catalog/legacy/useItemPages';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { BasicHeader } from '../../ui/BasicHeader';
import { ColorPalette } from '../../ui/ColorPalette';

const shown = 100;

/** The hundred products of a category that sell best. */
export function BestDealSeeMoreScreen() {
  const { largeCategoryId = -1, title = '' } = useRouteParams('BestDealSeeMoreScreen');
  const pages = useItemPages({
    queryKey: ['bestDealSeeMore', largeCategoryId],
    load: async () => {
      const answer = await BackendApis.getCategoryTopItems({ largeCategoryId });
      return answer && { ...answer, data: answer.data?.slice(0, shown) };
    },
  });
  return (
    <View style={styles.screen}>
      <BasicHeader border fontSize={18} fontWeight="bold" title={`${title} 전체 순위`.trim()} />
      <PagedItemList
        EmptyComponent={(index) => <ItemOfUserComponent empty key={index} />}
        emptyText="아직 준비된 상품이 없어요."
        isFrom="BestDealSeeMoreScreen"
        ItemSeparatorComponent={Line}
        mainDataRenderFunction={(item, isFrom, index) => (
          <ItemOfUserComponent
            index={index}
            isFrom={isFrom}
            item={item}
            key={item._id}
            type="SmallCategoryBest"
          />
        )}
        pages={pages}
      />
    </View>
  );
}

const Line = () => <View style={styles.line} />;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  line: { height: 1, backgroundColor: '#F8F8F8' },
});
