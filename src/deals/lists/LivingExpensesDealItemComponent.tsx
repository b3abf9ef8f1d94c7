/*
 * Shows one product of the living-expenses deal as a card with its coupon price and a shipping
 * badge. The price depends on the user's coupons, the badge on the remote-area fee, and the cover
 * on the server's time, so the card can change while it is on the screen. Once the deal has ended,
 * a cover hides the card and taps do nothing.
 */
import { computed } from 'mobx';
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { openDealItem } from '../../catalog/legacy/openLegacyItem';
import { priceLabel } from '../../catalog/price/priceLabel';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { LegacyItem } from '../../net/records/LegacyItem';
import {
  canRemoteAreaFeeApply,
  getUserRemoteAreaFee,
} from '../../stores/order/getUserRemoteAreaFee';
import { UserStore } from '../../stores/UserStore';
import { remoteAreaNote } from '../../text/freeShippingTag';
import { toEpochMs } from '../../text/toKoreanTime';
import { won } from '../../text/won';
import { TextAtom } from '../../ui/text/TextAtom';
import { WhiteText } from '../../ui/text/WhiteText';
import { useServerTime } from '../../ui/timers/useServerTime';
import { RollingPriceCard } from '../RollingPriceCard';
import { getPriceWithNewMemberCoupon } from './getPriceWithNewMemberCoupon';

/** Gives the list time to load the next deals. Otherwise, all products would be covered right after midnight. */
const coverDelayMs = 10_000;

interface Props {
  item: LegacyItem;
  enteringComponent: string;
  isFrom: string;
}

export const LivingExpensesDealItemComponent = observer(function LivingExpensesDealItemComponent({
  item,
  enteringComponent,
  isFrom,
}: Props) {
  const navigation = useAppNavigation();
  const { displayEndDate, isEnded, shippingInfo } = item;
  // `isEnded` covers the product at once, whereas the end date does so only after the delay: a
  // deal that ends at 00:00:00 is covered after 00:00:10.
  const hasEnded = useServerTime(
    (now) => isEnded || toEpochMs(displayEndDate) + coverDelayMs < now,
  );
  // Reading the coupons and the guest state from the store during rendering makes the observer
  // update the price when they change, for example after a login.
  const { price, name } = getPriceWithNewMemberCoupon(item, {
    coupons: UserStore.couponsInfo,
    isGuest: UserStore.isGuest,
  });
  const areas = shippingInfo?.ruralAreaShippingFeeInfo;
  // Wrapping the calls in `computed` makes the card render again only when a result changes, not
  // whenever some store value read inside them does.
  const shippingFee = computed(() => getUserRemoteAreaFee(areas)).get();
  const canCostMore = computed(() => canRemoteAreaFeeApply(areas)).get();
  const open = () =>
    openDealItem(navigation, item, {
      type: 'LivingExpensesDeal',
      enteringComponent,
      initialComponent: enteringComponent,
      dealEndDate: displayEndDate,
      isFrom,
    });
  // The badge requires `freeShipping`. A fee for this user takes precedence over the free-shipping
  // text: with a fee of 3,000, the badge names that amount. With a fee of 0, it says that shipping
  // is free and adds the remote-area note if a fee could still apply.
  return (
    <RollingPriceCard
      badge={
        shippingInfo?.freeShipping && (
          <View style={styles.badge}>
            <TextAtom
              color="#1D5FD1"
              fontSize={12}
              fontWeight="bold"
              text={
                shippingFee
                  ? `배송비 ${won(shippingFee)}`
                  : `무료 배송${canCostMore ? remoteAreaNote : ''}`
              }
            />
          </View>
        )
      }
      cover={
        hasEnded && (
          <View style={styles.over}>
            <WhiteText fontWeight="bold" text="한정 수량이" />
            <WhiteText fontWeight="bold" text="마감되었어요" />
          </View>
        )
      }
      item={item}
      onPress={hasEnded ? undefined : open}
      price={price}
      label={priceLabel({ dealLabel: name })}
    />
  );
});

const styles = StyleSheet.create({
  badge: {
    alignSelf: 'flex-start',
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: 4,
    backgroundColor: '#EAF2FF',
  },
  over: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(60, 60, 60, 0.75)',
  },
});
