import { useNavigation } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useRelayEnvironment } from 'react-relay';
import { priceLabel } from '../../catalog/price/priceLabel';
import { SalePrice } from '../../catalog/price/SalePrice';
import { savingOf } from '../../catalog/price/savingOf';
import { useProductPrice } from '../../catalog/price/useProductPrice';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { useRouteParams } from '../../navigation/useRouteParams';
import { pause } from '../../platform/pause';
import { findJoinableTeamId } from '../../purchase/teams/findJoinableTeamId';
import { rolloverDelayMs } from '../../stores/serverClock';
import { showToast } from '../../stores/user/toast';
import { toEpochMs } from '../../text/toKoreanTime';
import { won } from '../../text/won';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { TextAtom } from '../../ui/text/TextAtom';
import { WhiteText } from '../../ui/text/WhiteText';
import { useServerClockOffset } from '../../ui/timers/useServerTime';
import { WhiteTextTimer } from '../../ui/timers/WhiteTextTimer';
import { useDealBannerPressHandler } from './useDealBannerPressHandler';

const minShownSaving = 1000;

type Color = string | null;

interface Props {
  productId: string;
  sellerId?: string;
  ignoreCoupon: boolean;
  dealPrice: number;
  /** The price without the deal. */
  basePrice: number;
  /** Legacy name of the deal type. */
  dealType: string;
  endsAt?: string | null;
  bannerStyle: {
    readonly mainColor?: Color;
    readonly subColor?: Color;
    readonly titleColor?: Color;
    readonly discountPriceColor?: Color;
    readonly timerBackgroundColor?: Color;
    readonly timerFontColor?: Color;
    readonly mainTitle?: string | null;
    readonly subTitle?: string | null;
  };
  /** Id of the deal's record in the Relay store. */
  recordId: string;
  onPriceChanged: () => void;
}

/**
 * Shows the deal price and a countdown. When the deal ends, the product page closes, unless the user can still join a
 * friend's team.
 */
export const HeroDealStrip = observer(function HeroDealStrip({
  productId,
  sellerId = '',
  ignoreCoupon,
  dealPrice,
  basePrice,
  dealType,
  endsAt,
  bannerStyle,
  recordId,
  onPriceChanged,
}: Props) {
  const price = useProductPrice({
    itemId: productId,
    sellerId,
    teamPurchasePrice: dealPrice,
    individualPurchasePrice: basePrice,
    ignoreCoupon: ignoreCoupon || dealType === 'firstConversionNudgeDeal',
  });
  const saving = savingOf(dealPrice, basePrice);
  const openDeal = useDealBannerPressHandler(dealType);
  const endDeal = useDealEnd(productId, recordId, onPriceChanged);
  const clockOffset = useServerClockOffset();
  const mainColor = bannerStyle.mainColor ?? ColorPalette.gray80;
  const subColor = bannerStyle.subColor ?? ColorPalette.white;
  return (
    <Touchable activeOpacity={0.8} onPress={openDeal} style={styles.strip}>
      <View style={[styles.offer, { backgroundColor: mainColor }]}>
        <View style={styles.prices}>
          <SalePrice
            label={priceLabel({ couponApplied: price.couponApplied, dealLabel: '할인가' })}
            labelProps={{ color: ColorPalette.white, fontSize: 14 }}
            amountProps={{ color: ColorPalette.white, fontSize: 20 }}
            price={price.couponAppliedPrice ?? dealPrice}
          />
          <View style={[styles.saving, { backgroundColor: subColor }]}>
            <TextAtom
              color={bannerStyle.discountPriceColor ?? mainColor}
              fontSize={11}
              fontWeight="bold"
              text={saving >= minShownSaving ? `${won(saving)} 즉시 할인` : '초저가 상품'}
            />
          </View>
        </View>
        <WhiteText fontSize={12} numberOfLines={1} text={bannerStyle.subTitle ?? ''} />
      </View>
      <View style={[styles.countdown, { backgroundColor: subColor }]}>
        <View style={[styles.pointer, { backgroundColor: subColor }]} />
        <View style={styles.title}>
          {dealType === 'timeDeal' && <ImageManager size={16} source="ClockIcon" />}
          <TextAtom
            color={bannerStyle.titleColor ?? ColorPalette.black}
            fontWeight="bold"
            numberOfLines={1}
            style={styles.name}
            text={bannerStyle.mainTitle ?? ''}
          />
        </View>
        {endsAt && clockOffset !== undefined && (
          <WhiteTextTimer
            backgroundColor={bannerStyle.timerBackgroundColor ?? mainColor}
            color={bannerStyle.timerFontColor ?? ColorPalette.white}
            fontSize={12}
            fontWeight="bold"
            interval={1000}
            isEventDeal
            isSmallBoxDesigned
            onTimeEnd={endDeal}
            // The countdown ends one second early, so that the page doesn't show an expired price.
            timeStamp={toEpochMs(endsAt) - clockOffset - 1000}
            timerMinutes={0}
          />
        )}
      </View>
    </Touchable>
  );
});

const dealEndedText = "특가가 끝났어요.\n상품은 검색의 '최근 본 상품'에서 다시 볼 수 있어요.";

const teamStaysText = '특가가 끝났어요.\n친구의 팀구매에는 계속 참여할 수 있어요.';

/**
 * Returns a function to call when the deal ends. It closes the product page, or reloads it if the user can still join a
 * friend's team. If another screen covers the page, this happens when the user returns.
 */
function useDealEnd(productId: string, recordId: string, refetchProduct: () => void) {
  const environment = useRelayEnvironment();
  const navigation = useNavigation();
  const closeScreen = useCloseScreen();
  const { teamDealId } = useRouteParams('ProductDetailScreen');
  const latest = useRef(refetchProduct);
  latest.current = refetchProduct;
  // Not an effect, because `useRemoveEndedDeals` unmounts the banner at the same time.
  return () => {
    environment.commitUpdate((store) => store.get(recordId)?.invalidateRecord());
    let isDone = false;
    const leaveOrStay = async () => {
      const canJoin = await findJoinableTeamId(teamDealId, productId);
      // Delays the refetch, because the backend may still return the deal price right after the deal.
      if (canJoin) await pause(rolloverDelayMs);
      if (isDone || !navigation.isFocused()) return;
      isDone = true;
      stopListening();
      showToast(canJoin ? teamStaysText : dealEndedText, 6000);
      if (canJoin) latest.current();
      else closeScreen();
    };
    const stopListening = navigation.addListener('focus', leaveOrStay);
    if (navigation.isFocused()) leaveOrStay();
  };
}

const styles = StyleSheet.create({
  // As high as the price's skeleton and the gap below it, so that the page doesn't jump when the strip replaces them.
  strip: { flexDirection: 'row', minHeight: 60 },
  offer: { flex: 1, justifyContent: 'center', gap: 2, paddingVertical: 8, paddingHorizontal: 16 },
  prices: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4 },
  saving: { marginLeft: 2, paddingHorizontal: 6, paddingVertical: 3, borderRadius: 4 },
  countdown: {
    // A long brand name must leave room for the price.
    maxWidth: '40%',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 12,
  },
  pointer: {
    position: 'absolute',
    left: -5,
    width: 10,
    height: 10,
    transform: [{ rotate: '45deg' }],
  },
  title: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { flexShrink: 1 },
});
