import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { StoredPicture } from '../platform/StoredPicture';
import { useIsBGroup } from '../stores/experiments/useIsBGroup';
import { ItemStore } from '../stores/ItemStore';
import { FullPageLoading } from '../ui/FullPageLoading';
import type { CloseLayer } from '../ui/ModalLayer';
import { resize } from '../ui/resize';
import { Sheet } from '../ui/Sheet';
import { storedPictures } from '../ui/storedPictures';
import { TextAtom } from '../ui/TextAtom';
import { useZumivoWindowDimensions } from '../ui/useZumivoWindowDimensions';
import { LOGIN_METHODS } from './loginConstants';
import { rowOf } from './rowOf';
import { SignInButtons } from './SignInButtons';
import { signInTargets } from './signInTargets';
import { useKakaoSignIn } from './useKakaoSignIn';

interface Props {
  visible: boolean;
  setShowModal: (isShown: boolean) => void;
  /** What the guest wanted: it decides about the picture and about where the sign-in leads. */
  type?: string;
  /** Where the guest pressed. */
  clickRoute?: string;
  /** Of the product page. */
  enteringComponent?: string | null;
  productId?: string;
}

interface SheetType {
  picture: string;
  /** In widths of the window. */
  width: number;
  height: number;
  title?: string;
  origin?: string;
}

const square = (picture: string, origin?: string): SheetType => ({
  picture,
  width: 1,
  height: 1,
  origin,
});

const sheetTypes: Record<string, SheetType> = {
  NonSignUpUserCoupon: {
    picture: storedPictures.signUpCoupon,
    width: 0.9,
    height: 0.9,
    title: '쿠폰받고 더 싸게 사자!',
    origin: 'RBSheetWithCTA',
  },
  NonSignUpUserGrovio: square(storedPictures.signUpFarm, 'GrovioQuickLink'),
  NonSignUpUserGrovioV2: {
    ...square(storedPictures.signUpFarmTall, 'GrovioQuickLink'),
    height: 1.2,
  },
  NonSignUpUserShorts: square(storedPictures.signUpShorts, 'Shorts'),
  NonSignUpUserCheckin: square(storedPictures.signUpCheckIn, 'DailyCheckinQuickLink'),
  NonSignUpUserTreasureHunt: square(storedPictures.signUpTreasureHunt, 'TreasureHunt'),
  NonSignUpLokri: square(storedPictures.signUpLokri, 'Lokri'),
  NonSignUpNubelo: square(storedPictures.signUpNubelo, 'Nubelo'),
};

const productPage = 'PdpNudge';

const sheetHeight = 600;
/** On a wide window a high picture would push the buttons out of the sheet. */
const highestPicture = sheetHeight - 148;

/** Invites a guest who wants something that only members have. */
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
    const { width } = useZumivoWindowDimensions();
    const { isSigningIn, signIn } = useKakaoSignIn();
    const seesPrize = useIsBGroup('lokriPrizeDown0528') && type === 'NonSignUpLokri';
    const sheet = rowOf(sheetTypes, type) ?? square(storedPictures.signUpCoupon);
    const picture = seesPrize ? storedPictures.signUpLokriPrize : sheet.picture;
    const size = {
      width: sheet.width * width,
      height: Math.min(sheet.height * width, highestPicture),
    };
    const isForProduct = type === 'NonSignUpUserCoupon' && clickRoute === productPage;
    const origin = isForProduct ? 'ProductDetailScreen' : sheet.origin;

    // biome-ignore lint/correctness/useExhaustiveDependencies: one record for each time that the sheet opens
    useEffect(() => {
      const location = `SignUpNudgeRBSheet_${type}_${clickRoute}_${enteringComponent}`;
      if (visible) BackendApis.recordEventLog(location, 'open');
    }, [visible]);

    const onPressKakaoLogin = (close: CloseLayer) =>
      signIn({
        origin,
        logLocation: 'SignUpNudgeRBSheetLogin',
        productContext: { enteringComponent, productId, isFrom: ItemStore.previousIsFrom },
        onEnd: async (isSignedIn) => {
          if (isSignedIn && type === 'NonSignUpUserTreasureHunt')
            await signInTargets.treasureHunt(navigation);
          close();
        },
      });

    const onPressPhoneLogin = (close: CloseLayer) => {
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
        grabBar={false}
        height={sheetHeight}
        onClose={() => setShowModal(false)}
        visible={visible}
      >
        {(close) => (
          <>
            <View style={styles.upperArea}>
              {sheet.title && (
                <TextAtom
                  color="#C62828"
                  fontSize={18}
                  fontWeight="600"
                  style={styles.title}
                  text={sheet.title}
                />
              )}
              <StoredPicture
                style={size}
                uri={resize(picture, Math.round(size.width * 2), Math.round(size.height * 2))}
              />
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
  upperArea: { minHeight: 380, alignItems: 'center' },
  title: { marginVertical: 20 },
  buttons: { gap: 12, marginTop: 16, marginBottom: 16 },
});
