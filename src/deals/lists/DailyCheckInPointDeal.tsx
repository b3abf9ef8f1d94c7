/*
 * Lists the products that can be bought at a discount with points, in two columns under a banner.
 * Pages are loaded from a start position that the backend returns as `skip`, and each product is
 * drawn by `CheckInDealItemComponent`.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { createProductListPageLoader } from '../../catalog/legacy/createProductListPageLoader';
import { PagedItemList } from '../../catalog/legacy/PagedItemList';
import { BackendApis } from '../../net/BackendApis';
import { unwrap } from '../../net/unwrap';
import { UserStore } from '../../stores/UserStore';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { useRestList } from '../../ui/lists/useRestList';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { Heading } from '../../ui/text/Heading';
import { CheckInDealItemComponent } from './CheckInDealItemComponent';

export function DailyCheckInPointDeal() {
  const pages = useRestList({
    queryKey: ['checkInDeal'],
    load: createProductListPageLoader(async (start) => {
      const response = await unwrap(BackendApis.getCheckInDealItems(start));
      // A page with products compares `total` with its own length. With a `total` of 50, a page of
      // 20 and a `skip` of 40 lead to another load from 40, since 50 > 20. An empty page with a
      // `skip` of 50 ends the list, since 50 > 50 is false.
      const { data = [], skip = 0, total = 0 } = response;
      // After an empty page, loads the next page if `skip` is less than `total`.
      return { ...response, nextPage: total > (data.length || skip) ? skip : null };
    }),
  });
  // Runs once per mount, so returning from a product page that was opened on top neither logs
  // another visit nor reloads the points.
  useEffect(() => {
    BackendApis.logCheckInDealScreen();
    UserStore.loadAccumulatedPoints();
  }, []);
  return (
    <View style={styles.screen}>
      <BasicHeader border title="포인트 10배 찬스" />
      <PagedItemList
        emptyText="지금은 포인트로 살 수 있는 상품이 없어요."
        isFrom="CheckInDeal"
        ListHeaderComponent={<Banner />}
        mainDataRenderFunction={(item, isFrom, index) => (
          <CheckInDealItemComponent index={index} isFrom={isFrom} item={item} key={item._id} />
        )}
        numColumns={2}
        onEndReachedThreshold={4}
        pages={pages}
      />
    </View>
  );
}

function Banner() {
  // The picture keeps the proportions 375 by 245 at any window width; at 750, it is 490 high.
  const { width } = useZumivoWindowDimensions();
  return (
    <View style={styles.head}>
      <ImageManager source="CheckInDealBackground" style={{ width, height: (width / 375) * 245 }} />
      <Heading style={styles.title} text="이번 주 인기상품 모음전" />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  head: { gap: 16, paddingBottom: 16 },
  title: { paddingLeft: 16 },
});
