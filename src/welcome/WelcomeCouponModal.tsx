import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { GreetingStore } from '../stores/GreetingStore';
import { MainStackStore } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';
import { BlackText } from '../ui/BlackText';
import { CenterCard } from '../ui/CenterCard';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/ImageManager';
import { LottieManager } from '../ui/LottieManager';
import { Touchable } from '../ui/Touchable';
import { WhiteText } from '../ui/WhiteText';
import { useGreeting } from './useGreeting';

const type = 'newUserCoupon18to24';

/** Tells of a coupon that has just come, and leads to it. */
export const WelcomeCouponModal = observer(function WelcomeCouponModal({
  areTabsFocused,
}: {
  areTabsFocused: boolean;
}) {
  const navigation = useAppNavigation();
  const isShown = useGreeting(
    'welcomeCoupon',
    MainStackStore.showWelcomeCouponModal && areTabsFocused,
  );
  useEffect(() => {
    if (isShown) BackendApis.recordEventLog(`CenterModal_${type}__null`, 'open');
  }, [isShown]);

  const title = `${UserStore.userInfo.userName || '회원'}님께 깜짝 쿠폰 도착!`;
  return (
    <CenterCard
      dim={0.6}
      name={title}
      onClose={() => {
        MainStackStore.setShowWelcomeCouponModal(false);
        GreetingStore.close('welcomeCoupon');
      }}
      visible={isShown}
    >
      {(close) => (
        <>
          <View style={styles.content}>
            <BlackText
              accessibilityRole="header"
              fontSize={22}
              fontWeight="600"
              lineHeight={30}
              style={styles.title}
              text={title}
            />
            <LottieManager autoPlay loop={false} source="animationCoupon" style={styles.coupon} />
          </View>
          <Touchable accessibilityLabel="닫기" onPress={() => close()} style={styles.close}>
            <ImageManager size={20} source="DeleteSmall" />
          </Touchable>
          <Touchable
            onPress={() => {
              BackendApis.recordEventLog('CenterModal', type);
              GreetingStore.begin();
              close(() => navigation.navigate('CouponListScreen'));
            }}
            style={styles.button}
          >
            <WhiteText fontSize={18} fontWeight="bold" text="쿠폰 확인하기 →" />
          </Touchable>
        </>
      )}
    </CenterCard>
  );
});

const styles = StyleSheet.create({
  content: { alignItems: 'center', padding: 16, paddingTop: 48 },
  title: { textAlign: 'center' },
  coupon: { width: 260, height: 200 },
  close: {
    position: 'absolute',
    top: 4,
    right: 4,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  button: {
    minHeight: 56,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: ColorPalette.red,
  },
});
