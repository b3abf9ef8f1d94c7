/*
 * Shows the points shop: the balance, coupons and farm items to exchange, the rules, and the
 * modals that belong to them. One state value names the open modal, and modalPropsFor turns it
 * into the pair of props each modal expects. Choosing a coupon stores it and opens the
 * confirmation, which on success opens the success modal. Farm items skip the confirmation: a tap
 * exchanges at once, and the callbacks of useWaterExchange open the matching modal. The products
 * appear only after the request about the special coupon has been answered.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { hasToggle } from '../stores/experiments/hasToggle';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager, type PictureName } from '../ui/pictures/ImageManager';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { ScreenScrollView } from '../ui/screens/ScreenScrollView';
import { BlackText } from '../ui/text/BlackText';
import { Heading } from '../ui/text/Heading';
import { TextAtom } from '../ui/text/TextAtom';
import { BalanceBox } from './BalanceBox';
import {
  CheckInCouponChangeNoticeModal,
  DailyCheckInAnnounceComponent,
} from './CheckInCouponChangeNotice';
import { CheckInCouponExchangeModal } from './CheckInCouponExchangeModal';
import { CheckInCouponSuccessModal } from './CheckInCouponSuccessModal';
import { CheckInExchangeCard } from './CheckInExchangeCard';
import { GrovioStartNeededModal, GrovioWaterPurchasedModal } from './FarmWaterModal';
import { useBalance } from './useBalance';
import { useWaterExchange, waterProducts } from './useWaterExchange';

/**
 * The cost is used only to compare with the balance, and the user reads the price in explainTitle,
 * so keep both equal. The name is what the exchange sends and also the card's key, so it must
 * differ from the names in coupons.
 */
const specialCoupon = {
  source: 'CouponImage1000With500Won' as const,
  couponTitle: '1,000원 쿠폰',
  explainTitle: '사용 포인트: 500P (24시간 쿠폰)',
  couponBadge: '선착순 이벤트',
  cost: 500,
  modalTitle: '1,000원 쿠폰',
  name: '1000With500Won',
};
/**
 * Unlike the special coupon these have no badge, and their modal title names the price in points.
 * They are always listed, in this order.
 */
const coupons = [
  {
    source: 'CouponImage1000' as const,
    couponTitle: '1,000원 쿠폰',
    explainTitle: '교환가: 1,000 P',
    cost: 1000,
    modalTitle: '1,000P 쿠폰',
    name: '1000',
  },
  {
    source: 'CouponImage3000' as const,
    couponTitle: '3,000원 쿠폰',
    explainTitle: '교환가: 3,000 P',
    cost: 3000,
    modalTitle: '3,000P 쿠폰',
    name: '3000',
  },
];

/**
 * Headings and lines double as React keys, so each heading must be unique, and each line unique
 * within its group. The bullet is added when rendering.
 */
const notes: [heading: string, lines: string[]][] = [
  [
    '유의사항',
    [
      '출석체크를 통해 모은 포인트는 그로비오 아이템이나 주미보 쿠폰으로 교환할 수 있으며, 기본 출석 포인트의 유효기간은 적립일로부터 1년이에요.',
      '포인트의 유효기간은 이벤트에 따라 변경될 수 있어요',
      '주미보 포인트는 사전에 고지 없이 변경 및 종료될 수 있으며, 기술적 결함으로 인해 잘못 지급된 포인트는 회수될 수 있어요',
      '문의는 내 정보 > 고객 문의 > 1:1 카카오톡에서 하실 수 있어요',
    ],
  ],
  [
    '아이템 교환',
    [
      '교환을 위해 필요한 포인트는 아이템마다 다르며, 한번 교환하면 환불이 불가해요',
      '쿠폰 교환은 각 쿠폰별로 하루에 1번만 가능하며, 구매 조건이 없이 교환일로부터 14일 동안 유효해요',
    ],
  ],
];

/**
 * The cards stand side by side in one row that doesn't wrap.
 */
const Group = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.group}>
    <Heading text={title} />
    <View style={styles.cards}>{children}</View>
  </View>
);

/**
 * A single value instead of five flags means that at most one modal can be open.
 */
type OpenModal = 'coupon' | 'couponDone' | 'waterDone' | 'farmMissing' | 'notice';

/** The shop where users spend their check-in points. */
export const CheckInCouponScreen = observer(function CheckInCouponScreen() {
  const navigation = useAppNavigation();
  const [modal, setModal] = useState<OpenModal>();
  // Undefined means not answered yet and shows the spinner; false shows the shop without the
  // special coupon.
  const [hasSpecialCoupon, setHasSpecialCoupon] = useState<boolean>();
  // Kept when the modal closes, so the title doesn't go blank while the modal is disappearing. The
  // empty strings last only until the first card is tapped.
  const [selectedCoupon, setSelectedCoupon] = useState({ modalTitle: '', name: '' });
  // The picture for the water modal. The initial value is never what the user bought; onExchanged
  // replaces it before that modal opens.
  const [water, setWater] = useState<PictureName>('Water10g');
  // The hook does the exchange and the daily count; this screen only decides which modal follows.
  const { remainingToday, exchange } = useWaterExchange({
    onExchanged: (source) => {
      setWater(source);
      setModal('waterDone');
    },
    onFarmMissing: () => setModal('farmMissing'),
  });
  const balance = useBalance();
  // Runs once per mount, so the answer stays the same for as long as the screen is open.
  useEffect(() => {
    // Only an explicit true offers the coupon; an empty response or any other result counts as no.
    BackendApis.getDailyCheckInIsOpenSpecialCoupon().then((response) =>
      setHasSpecialCoupon(response?.result === true),
    );
  }, []);

  // An unknown balance doesn't lock the cards. Having exactly enough is fine: for a cost of 500,
  // 500 points pass and 499 don't.
  const isTooExpensive = (cost: number) => balance.points !== undefined && balance.points < cost;
  // Gives each modal a boolean view of the shared state, under the prop names the modals use.
  const modalPropsFor = (name: OpenModal) => ({
    showModal: modal === name,
    // Closing clears the state only if this very modal is the open one. If “couponDone” is open, a
    // late setShowModal(false) from “coupon” leaves it alone; without the check it would close the
    // success modal. The functional update makes the test see the latest value, even for two calls
    // in a row.
    setShowModal: (isShown: boolean) =>
      setModal((current) => (isShown ? name : current === name ? undefined : current)),
  });
  // Takes out the fields the card doesn't get as they are and spreads the rest, so a new field on
  // a coupon reaches CheckInExchangeCard as a prop. It also serves directly as the map callback,
  // so the key is set here.
  const couponCard = ({
    cost,
    modalTitle,
    name,
    ...card
  }: typeof specialCoupon | (typeof coupons)[0]) => (
    <CheckInExchangeCard
      {...card}
      isTooExpensive={isTooExpensive(cost)}
      key={name}
      onPress={() => {
        // Both updates are batched into one render, so the confirmation opens with the coupon that
        // was just tapped.
        setSelectedCoupon({ modalTitle, name });
        setModal('coupon');
      }}
    />
  );
  return (
    <View style={styles.screen}>
      <BasicHeader border title="뮤렌 상점" />
      <ScreenScrollView contentContainerStyle={styles.content}>
        <View>
          <BalanceBox {...balance} />
          <Touchable
            onPress={() => navigation.navigate('DailyCheckInCashBackHistoryScreen')}
            style={styles.history}
          >
            <TextAtom color={ColorPalette.gray60} text="교환/캐시백 내역 보러가기" />
            <ImageManager size={12} source="Next" />
          </Touchable>
        </View>
        <Touchable
          onPress={() => navigation.navigate('CashbackExplainScreen')}
          style={styles.explain}
        >
          <BlackText fontSize={15} text="뮤렌 캐시백이란" />
          <ImageManager size={16} source="QuestionRed" />
          <View style={styles.end}>
            <ImageManager size={16} source="Next" />
          </View>
        </Touchable>
        {hasToggle('isDailyCheckInAnnounceOn') && (
          <DailyCheckInAnnounceComponent
            notiText="뮤렌 쿠폰 교환 금액 변경 안내"
            setShowModal={modalPropsFor('notice').setShowModal}
          />
        )}
        {hasSpecialCoupon === undefined ? (
          // Waits for the response, because a late special coupon would move the other products while the user taps.
          <ActivityIndicator
            accessibilityLabel="불러오는 중"
            color={ColorPalette.red}
            size="large"
            style={styles.waiting}
          />
        ) : (
          <>
            {hasSpecialCoupon && <View style={styles.group}>{couponCard(specialCoupon)}</View>}
            {hasToggle('GrovioQuickLink') && hasToggle('DailyCheckInWaterExchange') && (
              <Group title="그로비오 아이템">
                {waterProducts.map((each) => {
                  // Undefined while the count isn't known: the button then shows no number and the
                  // card isn't marked as used up. With 2 left it adds “(2회 남음)”, and only exactly
                  // 0 marks it as already received today.
                  const left = remainingToday(each.type);
                  return (
                    <CheckInExchangeCard
                      availableButtonText={left === undefined ? '' : ` (${left}회 남음)`}
                      couponTitle={each.couponTitle}
                      explainTitle={each.explainTitle}
                      isAlreadyGetToday={left === 0}
                      isTooExpensive={isTooExpensive(each.cost)}
                      key={each.type}
                      onPress={() => exchange(each)}
                      source={each.source}
                    />
                  );
                })}
              </Group>
            )}
            <Group title="주미보 쿠폰">{coupons.map(couponCard)}</Group>
          </>
        )}
        <View style={styles.notes}>
          {notes.map(([heading, lines]) => (
            <View key={heading} style={styles.note}>
              <BlackText fontWeight="bold" text={heading} />
              {lines.map((line) => (
                <TextAtom
                  color={ColorPalette.gray60}
                  fontSize={13}
                  key={line}
                  lineHeight={19}
                  text={`• ${line}`}
                />
              ))}
            </View>
          ))}
        </View>
      </ScreenScrollView>
      <CheckInCouponExchangeModal
        {...modalPropsFor('coupon')}
        couponModalTitle={selectedCoupon.modalTitle}
        modalProps={selectedCoupon.name}
        setShowGetCouponModal={modalPropsFor('couponDone').setShowModal}
      />
      <CheckInCouponSuccessModal
        {...modalPropsFor('couponDone')}
        bottomText="쿠폰 구매에 성공하셨어요."
        topText="감사합니다!"
      />
      <GrovioWaterPurchasedModal {...modalPropsFor('waterDone')} imageText={water} />
      <GrovioStartNeededModal {...modalPropsFor('farmMissing')} imageText="Onion" />
      <CheckInCouponChangeNoticeModal {...modalPropsFor('notice')} />
    </View>
  );
});

/**
 * The spinner reserves a height of 240, so the rules below it don't start right under the header
 * part.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  content: { gap: 16 },
  history: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    gap: 4,
    minHeight: 44,
    paddingHorizontal: 16,
  },
  explain: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 52,
    paddingHorizontal: 16,
    backgroundColor: ColorPalette.ground,
  },
  end: { flex: 1, alignItems: 'flex-end' },
  group: { gap: 12, paddingHorizontal: 16 },
  waiting: { minHeight: 240 },
  cards: { flexDirection: 'row', gap: 12 },
  notes: { gap: 20, padding: 16, paddingBottom: 32, backgroundColor: ColorPalette.ground },
  note: { gap: 8 },
});
