/*
 * Shows the longer ranking of one category, opened from a section title of the best deal list or
 * by a deep link. The route's category id drives a paged query whose results are cut to
 * `maxProducts`, and `PagedItemList` draws them under a heading with its own back button.
 */
import { StyleSheet, View } from 'react-native';
import { createProductListPageLoader } from '../../catalog/legacy/createProductListPageLoader';
import { ItemOfUserComponent } from '../../catalog/legacy/ItemOfUserComponent';
import { PagedItemList } from '../../catalog/legacy/PagedItemList';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { unwrap } from '../../net/unwrap';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useRestList } from '../../ui/lists/useRestList';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { goBackOnce } from '../../ui/screens/goBackOnce';
import { Heading } from '../../ui/text/Heading';

const maxProducts = 100;

export function BestDealSeeMoreScreen() {
  // Both params may be missing. Without a title, the heading is built from an empty string, and
  // `trim` removes the space that would otherwise come before the fixed words.
  const { largeCategoryId = -1, title = '' } = useRouteParams('BestDealSeeMoreScreen');
  const pages = useRestList({
    queryKey: ['bestDealSeeMore', largeCategoryId],
    load: createProductListPageLoader(async () => {
      // Deep links pass the id as a string.
      const category = { largeCategoryId: Number(largeCategoryId) };
      // The request carries only the category id, so the limit is applied here after the response
      // arrives. Spreading the response keeps its other fields for the page loader, and a missing
      // `data` stays undefined instead of throwing.
      const response = await unwrap(BackendApis.getCategoryTopItems(category));
      return { ...response, data: response.data?.slice(0, maxProducts) };
    }),
  });
  return (
    <View style={styles.screen}>
      <PagedItemList
        EmptyComponent={(index) => <ItemOfUserComponent empty key={index} />}
        emptyText="아직 준비된 상품이 없어요."
        isFrom="BestDealSeeMoreScreen"
        ItemSeparatorComponent={Line}
        ListHeaderComponent={<Head title={`${title} 전체 순위`.trim()} />}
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

function Head({ title }: { title: string }) {
  // `goBack` is handed to `goBackOnce` as a function, so that helper decides whether to call it.
  const { goBack } = useAppNavigation();
  return (
    <View style={styles.head}>
      <Touchable
        accessibilityLabel="뒤로 가기"
        onPress={() => goBackOnce(goBack)}
        style={styles.back}
      >
        <ImageManager size={24} source="Back" />
      </Touchable>
      <ImageManager size={24} source="Trophy" />
      <Heading text={title} />
    </View>
  );
}

/**
 * Defined outside the screen so that the component keeps its identity; one created during render
 * would remount every separator each time.
 */
const Line = () => <View style={styles.line} />;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  head: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  back: { width: 44, height: 48, justifyContent: 'center', paddingLeft: 10 },
  line: { height: 1, backgroundColor: ColorPalette.paper },
});
