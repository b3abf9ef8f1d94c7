/*
 * Chooses one of three texts that encourage the buyer to share an order. The tests run from the
 * special cases to the general one: a purchase recognized by `isGrovioPurchase` comes first, then
 * a product for new customers only, and the rest see how many team members are missing.
 */
import { StyleSheet, View } from 'react-native';
import type { Order } from '../../net/records/Order';
import { getMemberCount } from '../../teams/getMemberCount';
import { remoteAreaNote } from '../../text/freeShippingTag';
import { ColorPalette } from '../../ui/ColorPalette';
import { Text } from '../../ui/text/Text';
import { isGrovioPurchase } from './orderLink';

/** Only the text inside the share dialog, despite the component's name. */
export function ModalABTest({ order }: { order: Order }) {
  const { itemInfo, teamDealInfo } = order;
  if (isGrovioPurchase(order))
    return (
      <View style={styles.texts}>
        <Text style={styles.title}>
          친구에게 상품을 추천하고{'\n'}방금 받은 보상을 또 받아보세요!
        </Text>
        <Text style={[styles.text, styles.small]}>
          친구가 아래의 공유하기로 생성된{'\n'}링크로 구매해야만 보상이 적용돼요
        </Text>
      </View>
    );
  if (itemInfo.isNewUserOnlyItem)
    return (
      <View style={styles.texts}>
        <Text style={[styles.title, styles.red, styles.large]}>
          이 상품은 신규 고객이{'\n'}함께해야 팀이 성사됩니다
        </Text>
        <Text style={styles.title}>링크를 공유하여{'\n'}친구와 함께 구매해 보세요!</Text>
        <Text style={styles.text}>
          하나만 사도 <Text style={styles.red}>무료배송</Text>
          {'\n'}
          {remoteAreaNote}인 주미보를{'\n'}친구들에게 소개해 주세요.
        </Text>
      </View>
    );
  // Assumes a team of two if the threshold is unknown: 2 - 1 member = 1 missing. The lower limit
  // keeps a full team, 2 - 2 = 0, from being told that 0 people are missing.
  const missingCount = Math.max(
    (teamDealInfo?.teamDealThreshold ?? 2) - getMemberCount(teamDealInfo),
    1,
  );
  return (
    <View style={styles.texts}>
      <Text style={styles.title}>팀구매 링크를 공유하고{'\n'}주문을 완료해보세요!</Text>
      <Text style={styles.text}>
        아직 <Text style={styles.red}>{missingCount}명</Text> 부족해요.{'\n'}얼른 링크를 공유하고
        {'\n'}
        주문을 성공해보세요.
      </Text>
    </View>
  );
}

/**
 * `large`, `small` and `red` hold only what differs, so they have to come after `title` or `text`
 * in a style array.
 */
const styles = StyleSheet.create({
  texts: { gap: 12 },
  title: {
    color: ColorPalette.text,
    fontSize: 18,
    fontWeight: 'bold',
    lineHeight: 26,
    textAlign: 'center',
  },
  text: { color: ColorPalette.text, fontSize: 16, lineHeight: 24, textAlign: 'center' },
  large: { fontSize: 20, lineHeight: 28 },
  small: { fontSize: 14, lineHeight: 20 },
  red: { color: ColorPalette.priceRed },
});
