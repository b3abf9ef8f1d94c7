import { observer } from 'mobx-react-lite';
import { FlatList, StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { openReview } from '../reviews/write/openReview';
import { OrderStore } from '../stores/OrderStore';
import { BasicButton } from '../ui/BasicButton';
import { BasicHeader } from '../ui/BasicHeader';
import { ColorPalette } from '../ui/ColorPalette';
import { GoShoppingButton } from '../ui/GoShoppingButton';
import { ItemSummaryComponent } from '../ui/ItemSummaryComponent';
import { ListState } from '../ui/lists/ListState';

/** Delivered orders for whose photo reviews the farming game gives water. */
export const GrovioPhotoReviewScreen = observer(function GrovioPhotoReviewScreen() {
  const navigation = useAppNavigation();
  return (
    <View style={styles.screen}>
      <BasicHeader border title="사진 후기 작성하고 물 받기" />
      <FlatList
        data={OrderStore.grovioPhotoReviewItemsInfo}
        ItemSeparatorComponent={Gap}
        keyExtractor={({ orderId }, index) => `${orderId}${index}`}
        ListEmptyComponent={
          <ListState
            count={0}
            emptyText="사진 후기를 기다리는 주문이 없어요."
            isLoading={false}
            onRetry={navigation.goBack}
            wayOn={<GoShoppingButton />}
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
            <BasicButton
              fontSize={14}
              height={44}
              onPress={() =>
                item.isReviewed
                  ? navigation.navigate('GrovioMain')
                  : openReview(navigation, { ...item, _id: item.orderId })
              }
              red
              text={
                item.isReviewed
                  ? '리뷰 작성 완료. 그로비오에서 보상을 받아주세요'
                  : '사진 후기 작성하고 물 500g 받기'
              }
            />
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
