import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { createProductListPageLoader } from '../../catalog/legacy/createProductListPageLoader';
import { PagedItemList } from '../../catalog/legacy/PagedItemList';
import { BackendApis } from '../../net/BackendApis';
import { unwrap } from '../../net/unwrap';
import { newId } from '../../platform/newId';
import { MatrixUtils } from '../../stores/MatrixUtils';
import { won } from '../../text/won';
import { ChoiceButton } from '../../ui/buttons/ChoiceButton';
import { ColorPalette } from '../../ui/ColorPalette';
import { useRestList } from '../../ui/lists/useRestList';
import { pictureUrls } from '../../ui/pictures/pictureUrls';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { Heading } from '../../ui/text/Heading';
import { EventPicture } from './EventPicture';
import { ReviewEventItemComponent } from './ReviewEventItemComponent';

const couponValues = [5000, 10000];
/**
 * Each visit to a tab has its own cache key. Otherwise, a refetch would shuffle the list while the user is looking at
 * it.
 */
const createTabVisit = (couponValue: number) => ({ couponValue, visitId: newId() });

/** Products whose reviews earn a coupon. */
export function ReviewEventItemListScreen() {
  const [{ couponValue, visitId }, setTabVisit] = useState(() => createTabVisit(couponValues[0]!));
  const pages = useRestList({
    queryKey: ['reviewEvent', visitId],
    load: createProductListPageLoader(async (start) => {
      const response = await unwrap(BackendApis.getReviewEventItems(start, couponValue));
      const { data = [] } = response;
      // Shuffled, so that different products are at the top each time.
      if (!start) MatrixUtils.shuffleArray(data);
      return { ...response, nextPage: data.length ? start + data.length : null };
    }),
  });
  return (
    <View style={styles.screen}>
      <BasicHeader title="후기 이벤트" />
      <PagedItemList
        emptyText="지금은 참여할 수 있는 상품이 없어요."
        footerStyle={styles.foot}
        isFrom="reviewDeal"
        ItemSeparatorComponent={Line}
        ListHeaderComponent={
          <Head
            couponValue={couponValue}
            onSelect={(value) => setTabVisit(createTabVisit(value))}
          />
        }
        mainDataRenderFunction={(item, isFrom) => (
          <ReviewEventItemComponent isFrom={isFrom} item={item} key={item._id} />
        )}
        onRefresh={pages.refresh}
        pages={pages}
        refreshing={pages.isRefreshing}
      />
    </View>
  );
}

const Line = () => <View style={styles.separator} />;

function Head({
  couponValue,
  onSelect,
}: {
  couponValue: number;
  onSelect: (value: number) => void;
}) {
  return (
    <View style={styles.head}>
      <EventPicture
        alt="구매 후기를 쓰면 쿠폰을 드려요"
        height={400}
        uri={pictureUrls.reviewEvent}
      />
      <View style={styles.panel}>
        <Heading fontSize={20} style={styles.title} text="쿠폰별 상품 목록" />
        <View accessibilityRole="tablist" style={styles.tabs}>
          {couponValues.map((value) => {
            const isSelected = value === couponValue;
            return (
              <ChoiceButton
                selectedColor="#D93A33"
                selectedStyle={styles.chosen}
                fontSize={16}
                isSelected={isSelected}
                key={value}
                onPress={() => isSelected || onSelect(value)}
                role="tab"
                style={styles.tab}
                text={`${won(value)} 쿠폰`}
              />
            );
          })}
        </View>
      </View>
    </View>
  );
}

const pink = '#ffdbdb';
const corner = 20;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  separator: { height: 1, backgroundColor: '#E5E9ED' },
  head: { backgroundColor: pink },
  foot: { minHeight: 40, padding: 0, backgroundColor: pink },
  panel: {
    // The image continues behind the rounded corners.
    marginTop: -corner,
    paddingTop: 24,
    borderTopLeftRadius: corner,
    borderTopRightRadius: corner,
    backgroundColor: ColorPalette.white,
  },
  title: { textAlign: 'center' },
  tabs: { flexDirection: 'row', marginTop: 16 },
  tab: {
    flex: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 4,
    borderBottomColor: ColorPalette.gray20,
  },
  chosen: { borderBottomColor: ColorPalette.dealRed },
});
