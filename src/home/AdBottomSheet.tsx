/*
 * Selects one offer or ad and shows it in a bottom sheet. An offer from the backend comes before
 * an ad from the ad server, and useLoadedAutoPopup loads the content and reports when to show it.
 * The main button logs the click and opens the landing URL. The other two buttons close the sheet,
 * and one of them also hides it for later visits.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { AdType } from '../ads/adConstants';
import { createHouseAdClient, type HouseAd } from '../ads/houseAds';
import { labelStyleOf } from '../ads/labelStyleOf';
import { OfferwallAdManager } from '../ads/OfferwallAdManager';
import { enterFarm } from '../links/enterFarm';
import { type AppNavigation, useAppNavigation } from '../navigation/useAppNavigation';
import { withFocusGuard } from '../navigation/withFocusGuard';
import { BackendApis } from '../net/BackendApis';
import { deviceKeys } from '../platform/deviceKeys';
import { RemotePicture } from '../platform/RemotePicture';
import { readStored } from '../platform/storage';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { hideUntilMidnight } from '../stores/hideUntilMidnight';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { Sheet } from '../ui/modals/Sheet';
import { resize } from '../ui/pictures/resize';
import { TextAtom } from '../ui/text/TextAtom';
import { useLoadedAutoPopup } from '../welcome/useAutoPopup';
import { CloseIconComponent } from './CloseIconComponent';

interface Content extends HouseAd {
  /** Whether the content comes from Zumivo's backend instead of the ad server. */
  assistantApiResponse?: boolean;
}

const ads = createHouseAdClient('MAIN_SCREEN', 'BOTTOM_SHEET');

/**
 * If nothing is stored, the date is NaN and the comparison is false, so the ad isn't hidden.
 */
const isHidden = async () =>
  Date.parse((await readStored(deviceKeys.hideAdBottomSheet)) ?? '') > Date.now();

/**
 * The stored time is checked first, so no request is made while the ad is hidden. Errors aren't
 * caught here; the caller turns them into no content.
 */
async function selectContent(userId: string): Promise<Content | undefined> {
  if (await isHidden()) return undefined;
  const shopOffer = (await BackendApis.getAssistantBottomSheet())?.data;
  if (shopOffer?.adType === AdType.PMF_BOTTOM_SHEET) {
    // Fields from getAdId replace fields of the same name in the offer. The flag keeps the
    // impression from being logged with the ad server.
    return { ...shopOffer, ...(await OfferwallAdManager.getAdId()), assistantApiResponse: true };
  }
  return ads.load(userId);
}

function openLandingUrl(navigation: AppNavigation, { landingUrl, assistantApiResponse }: Content) {
  if (!landingUrl) return;
  // Web addresses open in the web view, and the two extra options are added only for content from
  // the backend.
  if (/^https?:\/\//.test(landingUrl)) {
    return navigation.navigate('WebviewScreen', {
      url: landingUrl,
      enteringComponent: 'AdBottomSheet',
      isFrom: 'AdBottomSheet',
      ...(assistantApiResponse && { isInitiallyLoadedForPMF: true, enableHttpsRedirect: true }),
    } as Record<string, unknown>);
  }
  // This screen is nested in a tab navigator, so it is opened through its parent.
  if (landingUrl === 'Reduvuroreze') {
    return navigation.navigate('MainALargeCategoryTabNavigator', { screen: landingUrl });
  }
  if (landingUrl === 'GrovioMain') return enterFarm(withFocusGuard(navigation));
  // Whatever remains is taken as the name of a screen.
  navigation.navigate(landingUrl);
}

/**
 * Turns a backslash followed by the letter n into a line break. A missing text becomes an empty
 * string, so the sheet's name can fall back to its default.
 */
const unescapeNewlines = (text: unknown) => String(text ?? '').replaceAll('\\n', '\n');

/** Shows an ad when a signed-in user visits the home screen. */
export const AdBottomSheet = observer(function AdBottomSheet() {
  const navigation = useAppNavigation();
  const { width, height } = useZumivoWindowDimensions();
  // A ref, because the value has to outlast re-renders without causing one. After one close,
  // nothing is selected again until the component is mounted anew.
  const wasClosed = useRef(false);
  const loggedAd = useRef<unknown>(undefined);
  const { _id, needsLogin } = UserStore.userInfo;
  const isDue = _id !== '' && !needsLogin && UserStore.currentScreenName === '추천';
  // An error while selecting gives undefined, so the home screen carries on without the sheet.
  const { content, isShown } = useLoadedAutoPopup('adSheet', isDue, async () =>
    wasClosed.current ? undefined : selectContent(_id).catch(() => undefined),
  );
  // Waits until the sheet is shown, because loaded content alone isn't an impression.
  useEffect(() => {
    // Each ad from the ad server is logged only once, even if a deep link hides the sheet for a while.
    if (!isShown || !content || content.assistantApiResponse || content.adId === loggedAd.current)
      return;
    loggedAd.current = content.adId;
    ads.logImpression(content);
  }, [isShown, content]);
  if (!content) return null;
  // White is for words on a picture. The color also fills the close icon if the content sets none
  // for it.
  const textColor = content.backgroundImageUrl ? ColorPalette.white : ColorPalette.black;

  // In a window 400 wide and 800 high, the sheet is about 440 high, and the background is
  // requested at 800 by 800.
  return (
    <Sheet
      closeOnDrag={false}
      backdropOpacity={0.7}
      height={height * 0.55}
      name={unescapeNewlines(content.mainText) || '오늘의 소식'}
      onClose={() => {
        // Set before the store changes, so that a reload caused by closing already finds it.
        wasClosed.current = true;
        AutoPopupStore.close('adSheet');
      }}
      visible={isShown}
    >
      {(close) => (
        <View style={{ height: height * 0.55 }}>
          {content.backgroundImageUrl && (
            <RemotePicture
              style={StyleSheet.absoluteFill}
              uri={resize(content.backgroundImageUrl, Math.round(width * 2), Math.round(height))}
            />
          )}
          <View style={styles.words}>
            <TextAtom
              color={textColor}
              fontSize={34}
              fontWeight="700"
              lineHeight={42}
              text={unescapeNewlines(content.mainText)}
            />
            <TextAtom
              color={textColor}
              fontSize={16}
              lineHeight={22}
              text={unescapeNewlines(content.subText)}
            />
          </View>
          <Touchable accessibilityLabel="닫기" onPress={() => close()} style={styles.close}>
            {content.closeIconUrl && !content.closeIconColor ? (
              <RemotePicture style={styles.closeIcon} uri={resize(content.closeIconUrl)} />
            ) : (
              <CloseIconComponent fill={content.closeIconColor ?? textColor} />
            )}
          </Touchable>
          <View style={styles.buttons}>
            <Touchable
              onPress={() => {
                AutoPopupStore.markInteraction();
                // Logging and navigation are handed to `close` as a callback, with the click
                // logged before the screen changes.
                close(() => {
                  ads.logClick(content);
                  openLandingUrl(navigation, content);
                });
              }}
              style={[styles.cta, { backgroundColor: String(content.ctaButtonColor ?? '#C2410C') }]}
            >
              <TextAtom
                {...labelStyleOf(
                  [
                    content.ctaButtonTextColor,
                    content.ctaButtonTextSize,
                    content.ctaButtonTextWeight,
                  ],
                  { color: 'white', fontSize: 20 },
                )}
                text={String(content.ctaButtonText || '바로가기')}
              />
            </Touchable>
            <Touchable
              onPress={() => {
                // Uses the same key that isHidden reads, so later visits select no content until
                // the stored time has passed.
                hideUntilMidnight(deviceKeys.hideAdBottomSheet);
                close();
              }}
              style={styles.hide}
            >
              <TextAtom
                {...labelStyleOf(
                  [
                    content.hideTodayButtonTextColor,
                    content.hideTodayButtonTextSize,
                    content.hideTodayButtonTextWeight,
                  ],
                  { color: '#000000B3', fontSize: 16 },
                )}
                text="오늘 하루 그만 보기"
              />
            </Touchable>
          </View>
        </View>
      )}
    </Sheet>
  );
});

/**
 * The buttons are placed from the bottom edge, so long words don't push them down. The close
 * picture of 38 is centered in a touch area of 44.
 */
const styles = StyleSheet.create({
  words: { gap: 8, paddingTop: 56, paddingHorizontal: 35 },
  close: {
    position: 'absolute',
    top: 11,
    right: 13,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  closeIcon: { width: 38, height: 38 },
  buttons: { position: 'absolute', right: 20, bottom: 20, left: 20, gap: 10 },
  cta: { minHeight: 56, alignItems: 'center', justifyContent: 'center', borderRadius: 28 },
  hide: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
