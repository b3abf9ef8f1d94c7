import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type AppNavigation, useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { deviceKeys } from '../platform/deviceKeys';
import { RemotePicture } from '../platform/RemotePicture';
import { readStored, removeStored } from '../platform/storage';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { CenteredModal } from '../ui/modals/CenteredModal';
import { LottieManager } from '../ui/pictures/LottieManager';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { resize } from '../ui/pictures/resize';
import { BlackText } from '../ui/text/BlackText';
import { GrayText } from '../ui/text/GrayText';
import { WhiteText } from '../ui/text/WhiteText';

interface Props {
  visible: boolean;
  /** Called with `false` to close the modal. */
  setShowModal: (isShown: boolean) => void;
  /** `title` and `buttonText` are shown only for types without their own content. */
  type: string;
  title?: string;
  buttonText?: string;
  note?: string[];
  // For logging.
  clickRoute?: string;
  enteringComponent?: string;
}

async function canShow(type: string): Promise<boolean> {
  const key = deviceKeys.hiddenModal + type;
  try {
    const hiddenUntil = await readStored(key);
    if (hiddenUntil === null) return true;
    if (Date.parse(hiddenUntil) > Date.now()) return false;
    await removeStored(key);
  } catch {
    // If the storage fails, the modal is shown.
  }
  return true;
}

const Title = ({ text }: { text: string }) => (
  <BlackText
    accessibilityRole="header"
    fontSize={22}
    fontWeight="600"
    lineHeight={30}
    style={styles.title}
    text={text}
  />
);

interface Layout {
  name: string;
  content: ReactNode;
  buttonText: string;
  isButtonOnPicture?: boolean;
  openTarget?: (navigation: AppNavigation) => void;
}

function layoutOf({ type, title = '', buttonText = '', note }: Props): Layout {
  if (type === 'newUserCoupon18to24') {
    const name = `${UserStore.userInfo.userName || '회원'}님께 깜짝 쿠폰 도착!`;
    return {
      name,
      content: (
        <View style={styles.content}>
          <Title text={name} />
          <LottieManager autoPlay loop={false} source="animationCoupon" style={styles.coupon} />
          {note?.map((line) => (
            <GrayText dark fontSize={12} key={line} lineHeight={18} text={line} />
          ))}
        </View>
      ),
      buttonText: '쿠폰 확인하기 →',
      openTarget: (navigation) => navigation.navigate('CouponListScreen'),
    };
  }
  if (type === 'firstConversionNudge')
    return {
      name: '첫구매 특별 할인',
      content: (
        <RemotePicture
          alt="아직 첫 구매 전이시라면, 첫구매 특별 할인"
          style={styles.picture}
          uri={resize(pictureUrls.firstPurchaseNudge, 640, 560)}
        />
      ),
      buttonText: '할인 받기 →',
      isButtonOnPicture: true,
      openTarget: (navigation) => navigation.navigate('FirstConversionNudgeScreen'),
    };
  return {
    name: title || '새로운 소식',
    content: (
      <View style={styles.content}>
        {title !== '' && <Title text={title} />}
        <RemotePicture style={styles.news} uri={resize(pictureUrls.news, 576, 576)} />
      </View>
    ),
    buttonText,
  };
}

export const CenterModal = observer(function CenterModal(props: Props) {
  const { visible, setShowModal, type, clickRoute = '', enteringComponent = null } = props;
  const navigation = useAppNavigation();
  const [isShown, setIsShown] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: `setShowModal` may change with each render
  useEffect(() => {
    if (!visible) return setIsShown(false);
    let isCurrent = true;
    canShow(type).then((isAllowed) => {
      if (!isCurrent) return;
      setIsShown(isAllowed);
      if (!isAllowed) return setShowModal(false);
      const location = `CenterModal_${type}_${clickRoute}_${enteringComponent}`;
      BackendApis.recordEventLog(location, 'open');
    });
    return () => {
      isCurrent = false;
    };
  }, [visible, type, clickRoute, enteringComponent]);

  const { name, content, buttonText, isButtonOnPicture, openTarget } = layoutOf(props);
  return (
    <CenteredModal
      hasCloseButton
      backdropOpacity={0.6}
      name={name}
      onClose={() => setShowModal(false)}
      visible={visible && isShown}
    >
      {(close) => (
        <>
          {content}
          <Touchable
            onPress={() => {
              AutoPopupStore.markInteraction();
              close(() => {
                BackendApis.recordEventLog('CenterModal', type);
                openTarget?.(navigation);
              });
            }}
            style={[styles.button, isButtonOnPicture && styles.pill]}
          >
            <WhiteText fontSize={18} fontWeight="bold" text={buttonText} />
          </Touchable>
        </>
      )}
    </CenteredModal>
  );
});

const styles = StyleSheet.create({
  content: { alignItems: 'center', padding: 16, paddingTop: 48 },
  title: { textAlign: 'center' },
  coupon: { width: 260, height: 200 },
  picture: { width: 320, height: 280 },
  news: { width: '100%', aspectRatio: 1 },
  button: {
    minHeight: 56,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: ColorPalette.red,
  },
  pill: {
    position: 'absolute',
    bottom: 16,
    minHeight: 48,
    alignSelf: 'center',
    paddingHorizontal: 24,
    borderRadius: 24,
    backgroundColor: '#E0315B',
  },
});
