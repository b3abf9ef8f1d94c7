import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { useIsBGroup } from '../stores/experiments/useIsBGroup';
import { ItemStore } from '../stores/ItemStore';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import type { CloseAnimatedModal } from '../ui/modals/AnimatedModal';
import { Sheet } from '../ui/modals/Sheet';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { SizedPicture } from '../ui/pictures/SizedPicture';
import { useFittedPictureSize } from '../ui/pictures/useFittedPictureSize';
import { FullPageLoading } from '../ui/screens/FullPageLoading';
import { TextAtom } from '../ui/text/TextAtom';
import { getOwnValue } from './getOwnValue';
import { LOGIN_METHODS } from './loginConstants';
import { postSignInDestinations } from './postSignInDestinations';
import { SignInButtons } from './SignInButtons';
import { useKakaoSignInForSheet } from './useKakaoSignInForSheet';

interface Props {
  visible: boolean;
  setShowModal: (isShown: boolean) => void;
  /** What the sheet advertises. */
  type?: string;
  /** Where the guest tapped. */
  clickRoute?: string;
  /** How the guest got to the product page. */
  enteringComponent?: string | null;
  productId?: string;
}

interface SheetType {
  picture: string;
  altText: string;
  /** `width` and `height` are relative to the window's width. */
  width: number;
  height: number;
  title?: string;
  origin?: string;
}

const createSquareSheet = (picture: string, altText: string, origin?: string): SheetType => ({
  picture,
  altText,
  width: 1,
  height: 1,
  origin,
});

const couponPack = '새로 오셨다면 3만원 쿠폰팩';

const sheetTypes: Record<string, SheetType> = {
  NonSignUpUserCoupon: {
    picture: pictureUrls.signUpCoupon,
    altText: couponPack,
    width: 0.9,
    height: 0.9,
    title: '쿠폰받고 더 싸게 사자!',
    origin: 'RBSheetWithCTA',
  },
  NonSignUpUserGrovio: createSquareSheet(
    pictureUrls.signUpFarm,
    '키우면 집으로 보내드려요, 무료 농장 그로비오',
    'GrovioQuickLink',
  ),
  NonSignUpUserGrovioV2: {
    ...createSquareSheet(
      pictureUrls.signUpFarmTall,
      '물 주고 기다리면 진짜 수확이 집으로',
      'GrovioQuickLink',
    ),
    height: 1.2,
  },
  NonSignUpUserShorts: createSquareSheet(pictureUrls.signUpShorts, '영상 보고 보상 받기', 'Shorts'),
  NonSignUpUserCheckin: createSquareSheet(
    pictureUrls.signUpCheckIn,
    '하루 한 번 출석하고 포인트 받기',
    'DailyCheckinQuickLink',
  ),
  NonSignUpUserTreasureHunt: createSquareSheet(
    pictureUrls.signUpTreasureHunt,
    '숨은 보물을 찾는 보물찾기',
    'TreasureHunt',
  ),
  NonSignUpLokri: createSquareSheet(pictureUrls.signUpLokri, '매일 한 장 로크리 복권', 'Lokri'),
  NonSignUpNubelo: createSquareSheet(
    pictureUrls.signUpNubelo,
    '걷는 만큼 쌓이는 산책 누벨로',
    'Nubelo',
  ),
};

const productPage = 'PdpNudge';

const sheetHeight = 600;
const titleAndButtonsHeight = 210;
const minTopMargin = 40;

export const SignUpNudgeBottomSheet = observer(
  ({
    visible,
    setShowModal,
    type = '',
    clickRoute = '',
    enteringComponent = null,
    productId,
  }: Props) => {
    const navigation = useAppNavigation();
    const { width, height } = useZumivoWindowDimensions();
    const { isSigningIn, signIn } = useKakaoSignInForSheet(visible, () => setShowModal(false));
    const isPrizeVariant = useIsBGroup('lokriPrizeDown0528') && type === 'NonSignUpLokri';
    const sheet =
      getOwnValue(sheetTypes, type) ?? createSquareSheet(pictureUrls.signUpCoupon, couponPack);
    const picture = isPrizeVariant ? pictureUrls.signUpLokriPrize : sheet.picture;
    const availableHeight = Math.min(sheetHeight, height - minTopMargin) - titleAndButtonsHeight;
    const size = useFittedPictureSize(sheet.width * width, sheet.height * width, availableHeight);
    const isForProduct = type === 'NonSignUpUserCoupon' && clickRoute === productPage;
    const origin = isForProduct ? 'ProductDetailScreen' : sheet.origin;

    // biome-ignore lint/correctness/useExhaustiveDependencies: logs once each time the sheet opens
    useEffect(() => {
      const location = `SignUpNudgeRBSheet_${type}_${clickRoute}_${enteringComponent}`;
      if (visible) BackendApis.recordEventLog(location, 'open');
    }, [visible]);

    const onPressKakaoLogin = (close: CloseAnimatedModal) =>
      signIn({
        origin,
        logLocation: 'SignUpNudgeRBSheetLogin',
        productContext: { enteringComponent, productId, isFrom: ItemStore.previousIsFrom },
        onEnd: async (isSignedIn, hasLeft) => {
          if (isSignedIn && !hasLeft && type === 'NonSignUpUserTreasureHunt')
            await postSignInDestinations.treasureHunt(navigation);
          close();
        },
      });

    const onPressPhoneLogin = (close: CloseAnimatedModal) => {
      BackendApis.recordEventLog('SignUpNudgeRBSheetLogin', 'PhoneNumberLogIn');
      close(() =>
        navigation.navigate('LoginPhoneAndAuthScreen', {
          loginMethod: LOGIN_METHODS.PHONE,
          origin,
          enteringComponent,
          ...(clickRoute === productPage &&
            productId && { productId, isFrom: ItemStore.previousIsFrom }),
        }),
      );
    };

    return (
      <Sheet
        hasGrabBar={false}
        height={sheetHeight}
        name={sheet.title ?? sheet.altText}
        onClose={() => setShowModal(false)}
        visible={visible}
      >
        {(close) => (
          <>
            <View style={styles.upperArea}>
              {sheet.title && (
                <TextAtom
                  accessibilityRole="header"
                  color="#C62828"
                  fontSize={18}
                  fontWeight="600"
                  style={styles.title}
                  text={sheet.title}
                />
              )}
              <SizedPicture {...size} alt={sheet.altText} uri={picture} />
            </View>
            <View style={styles.buttons}>
              <SignInButtons
                onPressKakaoLogin={() => onPressKakaoLogin(close)}
                onPressPhoneLogin={() => onPressPhoneLogin(close)}
              />
            </View>
            {isSigningIn && <FullPageLoading />}
          </>
        )}
      </Sheet>
    );
  },
);

const styles = StyleSheet.create({
  upperArea: { alignItems: 'center' },
  title: { marginVertical: 20 },
  buttons: { gap: 12, marginTop: 16, marginBottom: 16 },
});
