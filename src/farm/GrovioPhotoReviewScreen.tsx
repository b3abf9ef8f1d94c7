import { observer } from 'mobx-react-lite';
import { FlatList, StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { claimPhotoReviewReward } from '../reviews/write/claimPhotoReviewReward';
import { openReview } from '../reviews/write/openReview';
import { OrderStore } from '../stores/OrderStore';
import { BasicButton } from '../ui/buttons/BasicButton';
import { GoShoppingButton } from '../ui/buttons/GoShoppingButton';
import { ColorPalette } from '../ui/ColorPalette';
import { useOneAtATime } from '../ui/hooks/useOneAtATime';
import { ItemSummaryComponent } from '../ui/ItemSummaryComponent';
import { ListStateView } from '../ui/lists/ListStateView';
import { BasicHeader } from '../ui/screens/BasicHeader';

/** Lists orders for which a review with photos earns water in the farming game. */
export const GrovioPhotoReviewScreen = observer(function GrovioPhotoReviewScreen() {
  const navigation = useAppNavigation();
  const [isClaiming, run] = useOneAtATime();
  const { loadedUserOrdersList: orders } = OrderStore;
  const buttonOf = (entry: (typeof OrderStore.grovioPhotoReviewItemsInfo)[number]) => {
    if (entry.isReviewed)
      return {
        text: '리뷰 작성 완료. 그로비오에서 보상을 받아주세요',
        onPress: () => navigation.navigate('GrovioMain'),
      };
    // `isReviewed` can be missing although the review exists, so this also checks the order.
    const order = orders.find(({ _id }) => _id === entry.orderId);
    const hasPhotos =
      order?.status === 'reviewed' && Boolean(order.itemReviewInfo?.reviewImageUris?.length);
    if (entry.isUnpaid || hasPhotos)
      return {
        text: isClaiming ? '보상을 확인하고 있어요' : '물 500g 다시 받기',
        onPress: () => run(() => claimPhotoReviewReward(entry.orderId)),
      };
    return {
      text: '사진 후기 작성하고 물 500g 받기',
      onPress: () =>
        openReview(navigation, {
          ...entry,
          _id: entry.orderId,
          status: order?.status,
          itemReviewInfo: order?.itemReviewInfo,
        }),
    };
  };
  return (
    <View style={styles.screen}>
      <BasicHeader border title="사진 후기 작성하고 물 받기" />
      <FlatList
        data={OrderStore.grovioPhotoReviewItemsInfo}
        ItemSeparatorComponent={Gap}
        keyExtractor={({ orderId }, index) => `${orderId}${index}`}
        ListEmptyComponent={
          <ListStateView
            count={0}
            emptyText="사진 후기를 기다리는 주문이 없어요."
            isLoading={false}
            onRetry={navigation.goBack}
            emptyAction={<GoShoppingButton />}
          />
        }
        renderItem={({ item }) => (
          <View style={styles.entry}>
            <ItemSummaryComponent
              imageUri={item.itemInfo.itemImageUri}
              isFrom="MyOrder_GrovioPhotoReview"
              itemId={item.itemInfo.itemId}
              itemInfo={item.itemInfo}
              mainText="배송 완료"
              text1={item.itemInfo.itemTitle}
            />
            <BasicButton fontSize={14} height={44} red {...buttonOf(item)} />
          </View>
        )}
      />
    </View>
  );
});

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.ground },
  entry: { gap: 12, padding: 16, backgroundColor: ColorPalette.white },
  gap: { height: 8 },
});
