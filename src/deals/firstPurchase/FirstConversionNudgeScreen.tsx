/*
 * Leads the user through a first-purchase discount as numbered steps, which live in `UserStore`
 * and are copied to the backend. The greeting fades in and leads to `regular`, a dialog there
 * leads to `discounted`, and accepting the offer starts a three-hour countdown at `running`. When
 * the countdown ends, the step becomes `over`, a message replaces the offer and the screen closes.
 * The list, dialogs, animations and countdown appear according to the step, so changing the step
 * is what moves the flow on.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { createProductListPageLoader } from '../../catalog/legacy/createProductListPageLoader';
import { PagedItemList } from '../../catalog/legacy/PagedItemList';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { unwrap } from '../../net/unwrap';
import { useNativeDriver } from '../../platform/nativeDriver';
import { prefersReducedMotion } from '../../platform/prefersReducedMotion';
import { RemotePicture } from '../../platform/RemotePicture';
import { UserStore } from '../../stores/UserStore';
import { toEpochMs } from '../../text/toKoreanTime';
import { truncate } from '../../text/truncate';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { useRestList } from '../../ui/lists/useRestList';
import { NoticeAlertModal } from '../../ui/modals/NoticeAlertModal';
import { LottieManager } from '../../ui/pictures/LottieManager';
import { pictureUrls } from '../../ui/pictures/pictureUrls';
import { resize } from '../../ui/pictures/resize';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { ScreenMessage } from '../../ui/screens/ScreenMessage';
import { TextAtom } from '../../ui/text/TextAtom';
import { WhiteText } from '../../ui/text/WhiteText';
import { useServerClockOffset } from '../../ui/timers/useServerTime';
import { WhiteTextTimer } from '../../ui/timers/WhiteTextTimer';
import { RollingPriceCardSkeleton } from '../RollingPriceCard';
import { sortByDealPrice } from '../sortByDealPrice';
import { FirstConversionItemComponent } from './FirstConversionItemComponent';
import { dealType, isFirstPurchaseDealOver, steps } from './steps';

const screenName = 'FirstConversionNudgeScreen';
const offerHours = 3;

/**
 * A user without a stored mark is at step 0, the greeting. A component that calls this while
 * rendering must be an observer, or it would miss the step changes made by timers and dialogs.
 */
const currentStep = () =>
  UserStore.userInfo.permanentMarks?.FirstConversionNudge_activeStep ?? steps.greeting;

/** Changes the step after a delay, unless the step has changed meanwhile. */
const scheduleStep = (from: number, to: number, ms: number) =>
  setTimeout(() => {
    // Reads the step when the timer fires, not when it was set. The callers don't clear their
    // timers, so two can be pending for the same change: the first moves 20 to 21, and the second
    // finds 21 instead of 20 and does nothing.
    if (currentStep() === from) UserStore.setFirstConversionNudgeActiveStep(to);
  }, ms);

function useOfferEnd() {
  // The user's id is part of the key, so that one account's cached end time isn't used for
  // another. With `staleTime` 0, a cached result is fetched again when the offer mounts.
  const { data } = useQuery({
    queryKey: ['firstPurchaseOffer', UserStore.userInfo._id],
    // An answer without a matching deal becomes null, because a TanStack Query function must not
    // return undefined.
    queryFn: async () => {
      const response = await BackendApis.getUserDealStatus(dealType);
      const auth = response?.status === 2000 ? response.data?.dealAuth : undefined;
      return auth?.find((deal) => deal.dealType === dealType)?.endedAt ?? null;
    },
    staleTime: 0,
  });
  // Subtracting the offset turns the backend's time into device time, the clock on which
  // `acceptOffer` bases its own end. With an offset of 5,000 ms, an end at 12:00:00 becomes
  // 11:59:55. Until the offset is known, there is no fetched end.
  const clockOffset = useServerClockOffset();
  const [acceptedEnd, setAcceptedEnd] = useState<Date>();
  const fetchedEnd =
    data && clockOffset !== undefined ? new Date(toEpochMs(data) - clockOffset) : undefined;
  // Prefers the backend's end time, so that a user can't extend the offer by accepting it again.
  return [fetchedEnd ?? acceptedEnd, setAcceptedEnd] as const;
}

/** The first-purchase offer. */
export const FirstConversionNudgeScreen = observer(function FirstConversionNudgeScreen() {
  const step = currentStep();
  // Timers and dialogs change the step only in the store; this effect sends it to the backend. It
  // belongs to the outer component, so that `over` is still sent after `Offer` has unmounted. Step
  // 0 isn't sent, because a missing mark already means 0.
  useEffect(() => {
    if (step > 0) BackendApis.setPermanentMarks(step, 'FirstConversionNudge_activeStep');
  }, [step]);

  // If the user is paying on another screen when the offer ends, this screen closes only after they return.
  const [hasEnded, setHasEnded] = useState(false);
  const closeScreen = useCloseScreen();
  // Runs only while the screen has focus. Losing focus within the 500 ms clears the timer, and the
  // next focus starts a new one.
  useFocusEffect(
    useCallback(() => {
      if (!hasEnded) return;
      const timer = setTimeout(closeScreen, 500);
      return () => clearTimeout(timer);
    }, [hasEnded, closeScreen]),
  );
  // Setting `over` unmounts `Offer`, so `hasEnded` has to be kept here to survive. It stays false
  // for a user who opens the screen after the offer is over: they see the message, and the screen
  // doesn't close by itself.
  const endOffer = () => {
    UserStore.setFirstConversionNudgeActiveStep(steps.over);
    setHasEnded(true);
  };
  return isFirstPurchaseDealOver(UserStore.userInfo) ? (
    <ScreenMessage
      text="첫 구매 전에 한 번만 받을 수 있는 할인이에요."
      title="첫구매 할인이 끝났어요"
    />
  ) : (
    <Offer onEnd={endOffer} />
  );
});

/** Shows the offer's current step. The backend stores the step, so that the offer continues on any device. */
const Offer = observer(function Offer({ onEnd }: { onEnd: () => void }) {
  const { enteringComponent = screenName, isFrom = screenName } = useRouteParams(
    'FirstConversionNudgeScreen',
  );
  const { userInfo } = UserStore;
  const step = currentStep();
  const setStep = UserStore.setFirstConversionNudgeActiveStep;
  const [offerEnd, setOfferEnd] = useOfferEnd();
  // A ref changes at once, without waiting for a render, so a second tap on the button can't send
  // a second request.
  const isAccepting = useRef(false);

  const hasAddress = Boolean(userInfo.addressesInfo?.length);
  const hasCard = Boolean(userInfo.cardsInfo?.length);
  // Also runs when the step begins, so a user who already has an address passes `address` after
  // 500 ms without doing anything. Adding 1 leaves the waiting step, from 20 to 21 or from 30 to
  // 31, and the condition is then false.
  useEffect(() => {
    const isStepCompleted =
      (step === steps.address && hasAddress) || (step === steps.card && hasCard);
    if (isStepCompleted) scheduleStep(step, step + 1, 500);
  }, [step, hasAddress, hasCard]);

  const acceptOffer = async () => {
    if (isAccepting.current) return;
    isAccepting.current = true;
    await BackendApis.updateUserDealStatus(dealType, offerHours);
    // The end time is set before the step changes, because the countdown needs both. It serves
    // until a fetch returns the backend's end.
    setOfferEnd(new Date(Date.now() + offerHours * 3_600_000));
    scheduleStep(steps.discounted, steps.running, 300);
  };

  // All products arrive in one response: `nextPage` is null, so sorting this page by price sorts
  // the whole list.
  const pages = useRestList({
    queryKey: ['firstPurchaseItems'],
    load: createProductListPageLoader(async () => {
      const response = await unwrap(BackendApis.getTimeDealItems(dealType));
      return { ...response, data: sortByDealPrice(response.data), nextPage: null };
    }),
  });
  const name = truncate(userInfo.userName || '회원', 4);
  // For example, the decoration is 100 wide from a window width of 396, 64 at 360, and 56 at 352
  // or less.
  const { width } = useZumivoWindowDimensions();
  // On a narrow phone, the decoration is smaller, so that the greeting fits beside it.
  const decoration = Math.min(100, Math.max(56, width - 296));
  // The list appears from `regular` on and stays in later steps, while each dialog belongs to
  // exactly one step. The step is also the animation's key, so that moving from `regular` to
  // `discounted` mounts a new animation, which plays from its start.
  return (
    <View style={styles.screen}>
      <BasicHeader backgroundColor={dark} fontColor={ColorPalette.white} />
      <RemotePicture
        style={[styles.decoration, { width: decoration, height: decoration }]}
        uri={resize(pictureUrls.firstPurchase, 200)}
      />
      <Greeting
        isNew={step === steps.greeting}
        name={name}
        onRead={() => scheduleStep(steps.greeting, steps.regular, 500)}
      />
      {step >= steps.running && offerEnd && (
        <View style={styles.countdown}>
          <WhiteText fontSize={16} fontWeight="bold" text="종료까지" />
          <WhiteTextTimer
            fontSize={16}
            fontWeight="bold"
            interval={1000}
            isNonBoxDesigned
            onTimeEnd={onEnd}
            timerMinutes={0}
            timeStamp={offerEnd}
          />
        </View>
      )}
      {step >= steps.regular && (
        <PagedItemList
          EmptyComponent={(index) => <RollingPriceCardSkeleton key={index} />}
          emptyText="지금은 첫구매 할인 상품이 없어요."
          isFrom={isFrom}
          mainDataRenderFunction={(item) => (
            <FirstConversionItemComponent
              activeStep={step}
              endedAt={offerEnd}
              enteringComponent={enteringComponent}
              isFrom={isFrom}
              item={item}
              key={item._id}
            />
          )}
          pages={pages}
        />
      )}
      {(step === steps.regular || step === steps.discounted) && (
        <LottieManager
          autoPlay
          key={step}
          loop={false}
          source={step === steps.regular ? 'animationCongratulations' : 'animationCongratulations2'}
          style={styles.animation}
        />
      )}
      <NoticeAlertModal
        buttonText="첫구매 할인 적용하기"
        message={'엄선한 상품들이에요!\n여기에 추가 할인 혜택을 드려요'}
        onPressButton={() => setStep(steps.discounted)}
        title={`${name}님을 위한 할인 상품`}
        visible={step === steps.regular}
      />
      <NoticeAlertModal
        buttonText="확인"
        message={'딱 1번만 구매할 수 있으며,\n이 화면은 3시간 뒤면 사라지니\n유의하여 선택하세요!'}
        onPressButton={acceptOffer}
        title="할인이 모두 적용됐어요 :)"
        visible={step === steps.discounted}
      />
    </View>
  );
});

function Greeting({ name, isNew, onRead }: { name: string; isNew: boolean; onRead: () => void }) {
  // Created once, so the values survive renders. A returning user starts at opacity 1 and sees
  // both lines immediately.
  const [lineOpacities] = useState(() => [0, 0].map(() => new Animated.Value(isNew ? 0 : 1)));
  // biome-ignore lint/correctness/useExhaustiveDependencies: animates only once
  useEffect(() => {
    // Past the greeting, `onRead` must not be called, since there is nothing to move on from.
    if (!isNew) return;
    // The lines appear one after the other, in 700 ms and 800 ms. With the 500 ms delay in
    // `onRead`, the product list follows about 2 seconds after the start, or about half a second
    // with reduced motion.
    const fades = Animated.sequence(
      lineOpacities.map((opacity, index) =>
        Animated.timing(opacity, {
          toValue: 1,
          duration: prefersReducedMotion() ? 0 : 700 + index * 100,
          useNativeDriver,
        }),
      ),
    );
    // `onRead` is also called if the user leaves before the animation ends.
    fades.start(onRead);
  }, []);
  return (
    <View style={styles.greeting}>
      <Animated.View style={{ opacity: lineOpacities[0] }}>
        <WhiteText
          accessibilityRole="header"
          fontSize={24}
          fontWeight="bold"
          text={`${name}님을 위한 특별 할인`}
        />
      </Animated.View>
      <Animated.View style={{ opacity: lineOpacities[1] }}>
        <TextAtom
          color={ColorPalette.line}
          fontSize={18}
          fontWeight="bold"
          text="첫구매 고객님께만 혜택을 드려요!"
        />
      </Animated.View>
    </View>
  );
}

/**
 * Shared by the header and the screen, so that they look like one surface.
 */
const dark = '#171717';
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: dark },
  decoration: { position: 'absolute', top: 8, right: 8, opacity: 0.9 },
  greeting: { gap: 8, paddingHorizontal: 16, paddingTop: 12, paddingBottom: 20 },
  countdown: {
    width: 180,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    justifyContent: 'center',
    marginBottom: 12,
    paddingVertical: 8,
    borderRadius: 8,
    backgroundColor: '#616161',
  },
  animation: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
