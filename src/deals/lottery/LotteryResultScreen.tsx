/*
 * Shows the result of the lottery that an order took part in: the user's own outcome, the
 * teammates and the masked phone numbers of the winners. The route supplies the order, and its
 * `itemId` selects the result, which is read from `UserStore` and loaded when absent. Once the
 * result shows that the new rules apply, an effect passes the order to `couponReceiversUpdate` and
 * keeps the returned order in state, so that the header can show the coupon. An empty winner list
 * switches the footer from the closing notes to the loading, failure or empty state.
 */
import { useQuery } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useRouteParams } from '../../navigation/useRouteParams';
import { onlyRecords } from '../../net/onlyRecords';
import { RemotePicture } from '../../platform/RemotePicture';
import { UserStore } from '../../stores/UserStore';
import { TeamDealMemberAvatars } from '../../teams/TeamDealMemberAvatars';
import { GoShoppingButton } from '../../ui/buttons/GoShoppingButton';
import { MainButton } from '../../ui/buttons/MainButton';
import { ColorPalette } from '../../ui/ColorPalette';
import { ListStateView } from '../../ui/lists/ListStateView';
import { resize } from '../../ui/pictures/resize';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { BlackText } from '../../ui/text/BlackText';
import { GrayText } from '../../ui/text/GrayText';
import { Heading } from '../../ui/text/Heading';
import { couponReceiversUpdate } from './couponReceiversUpdate';
import { LotteryEndItemComponent } from './LotteryEndItemComponent';
import { hasNewLotteryRules } from './lotteryDraws';
import { MyResultText } from './MyResultText';

const notes = [
  '- 당첨 여부에 따라 배송중과 취소내역으로 상품이 옮겨져요.',
  '- 상품 수령 후 7일 내에 문제가 있을 경우 무료로 교환 및 반품해 드려요.',
  '- 상품이나 쿠폰 수령을 못하신 경우 고객센터로 문의해 주세요.',
  '- 쿠폰을 이용하더라도 최소결제금액 100원은 결제돼요.',
];
const shownDigits = 7;
/**
 * The total appears above this number, not at it: 100 winners show no total, and 120 show "포함 총
 * 120명".
 */
const minWinnersForTotal = 100;

/**
 * Keeps the first seven characters, so "01012345678" becomes "0101234****". A number with seven
 * characters or fewer would be shown whole by the slice, so a fixed text replaces it, as it does
 * for a missing number.
 */
const maskPhoneNumber = (phoneNumber = '') =>
  phoneNumber.length > shownDigits ? `${phoneNumber.slice(0, shownDigits)}****` : '0102010****';

export function LotteryResultScreen() {
  const navigation = useAppNavigation();
  const { item } = useRouteParams('LotteryResultScreen');
  // Starts with the order from the route and is replaced when the coupon request returns. The
  // route parameter itself stays unchanged.
  const [order, setOrder] = useState(item);
  // Without an order the id is empty, which disables the query and makes the footer show the empty
  // text instead of the failure text.
  const itemId = order?.itemInfo.itemId ?? '';
  const {
    data: result,
    isFetching,
    refetch,
  } = useQuery({
    queryKey: ['lotteryResult', itemId],
    enabled: itemId !== '',
    queryFn: async () => {
      // A stored result is reused, so reopening the screen needs no request. After a failed load
      // nothing is stored, and a retry requests it again.
      if (!UserStore.lotteryItemResults[itemId]) await UserStore.loadLotteryItemResults(itemId);
      // React Query rejects undefined data, so a missing result is passed on as null. The winner
      // list is then empty, and the footer offers the retry.
      return UserStore.lotteryItemResults[itemId] ?? null;
    },
  });
  const winners = onlyRecords(result?.winnerData) ?? [];
  const total = result?.winnerNumber ?? 0;
  // Means that the new rules apply, not that a coupon exists. It is false until the result has
  // loaded, which holds back the coupon request.
  const hasCoupon = hasNewLotteryRules(result?.lotteryAnnounceAt);
  // The effect depends on `item` and not on `order`. Otherwise `setOrder` would trigger it again
  // with each updated order. Orders that already have a result or a coupon come back unchanged.
  useEffect(() => {
    if (item && hasCoupon) couponReceiversUpdate(item).then(setOrder);
  }, [item, hasCoupon]);

  return (
    <View style={styles.screen}>
      <BasicHeader border title="추첨 결과 확인하기" />
      <FlatList
        data={winners}
        keyExtractor={(_, index) => String(index)}
        ListFooterComponent={
          winners.length ? (
            <View style={styles.foot}>
              {total > minWinnersForTotal && (
                <GrayText dark fontSize={12} style={styles.centred} text={`포함 총 ${total}명`} />
              )}
              <MainButton
                onPress={() =>
                  navigation.navigate('MainBottomTabNavigator', {
                    screen: 'MainALargeCategoryTabNavigator',
                  })
                }
                text="홈으로 돌아가 계속 쇼핑하기"
              />
              <View style={styles.notes}>
                <BlackText fontWeight="bold" text="추가 안내" />
                {notes.map((note) => (
                  <GrayText dark key={note} lineHeight={20} text={note} />
                ))}
              </View>
            </View>
          ) : (
            <ListStateView
              count={0}
              emptyText="확인할 추첨이 없어요."
              failureText={'추첨 결과를 불러오지 못했어요.\n잠시 후 다시 시도해주세요.'}
              hasFailed={itemId !== ''}
              isLoading={isFetching}
              onRetry={refetch}
              emptyAction={<GoShoppingButton />}
            />
          )
        }
        ListHeaderComponent={
          order && (
            <View style={styles.head}>
              <View style={styles.item}>
                <RemotePicture
                  style={styles.picture}
                  uri={resize(order.itemInfo.itemImageUri, 96)}
                />
                <BlackText
                  lineHeight={20}
                  numberOfLines={4}
                  style={styles.name}
                  text={order.itemInfo.itemTitle}
                />
              </View>
              <Title text="나와 함께한 팀원" />
              <TeamDealMemberAvatars correspondingOrder={order} />
              {result && winners.length > 0 && <MyResultText order={order} result={result} />}
              <LotteryEndItemComponent currentLotteryId={itemId} />
              {winners.length > 0 && <Title text="상품 당첨자 목록" />}
            </View>
          )
        }
        numColumns={3}
        renderItem={({ item: { userPhoneNumber } }) => (
          <BlackText style={styles.winner} text={maskPhoneNumber(userPhoneNumber)} />
        )}
      />
    </View>
  );
}

const Title = ({ text }: { text: string }) => <Heading style={styles.centred} text={text} />;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  head: { gap: 20, paddingBottom: 16 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  picture: { width: 48, height: 48, borderRadius: 8 },
  name: { flex: 1 },
  centred: { textAlign: 'center' },
  winner: { width: '33.3%', paddingVertical: 6, textAlign: 'center' },
  foot: { gap: 16, paddingTop: 16, paddingBottom: 40, paddingHorizontal: 16 },
  notes: { gap: 6, padding: 16, borderRadius: 8, backgroundColor: ColorPalette.ground },
});
