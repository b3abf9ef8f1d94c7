/*
 * Builds the list of quick links together with the tap handler of each one. The hook reads gates
 * and toggles, `buildLinks` turns them into link props, and `arrangeQuickLinks` receives these in
 * groups. `useMemo` keeps the result until a dependency changes, so the handlers read the login
 * state from `UserStore` at the tap, not when the list is built.
 */
import { useMemo } from 'react';
import { AppConfig } from '../../config/AppConfig';
import { enterFarm } from '../../links/enterFarm';
import { getFarmClosedNotice } from '../../links/getFarmClosedNotice';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { withFocusGuard } from '../../navigation/withFocusGuard';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { useVariloGateway } from '../../stores/experiments/useVariloGateway';
import { ItemStore } from '../../stores/ItemStore';
import { MainStackStore } from '../../stores/MainStackStore';
import { ModalStore } from '../../stores/ModalStore';
import { UserStore } from '../../stores/UserStore';
import type { PictureName } from '../../ui/pictures/ImageManager';
import { openEventPageOrAlert } from '../../webview/openEventPageOrAlert';
import { arrangeQuickLinks } from './arrangeQuickLinks';
import { IconList } from './IconList';
import { navigateToLokriPage } from './lokri';
import { byPriority, getEnabledPMFLinks, openPMFLink } from './pmfLinks';
import type { QuickLinkItemProps } from './QuickLinkItem';
import { quickLinkGates } from './quickLinkGates';

const record = (action: string) => BackendApis.recordEventLog('quickLink', action);

const offerSignUp = (type: string) =>
  ModalStore.setLoginModalState({ visible: true, type, clickRoute: 'QuickLinkTab' });

/**
 * Returns a handler instead of running `open`, so the check happens at each tap. A list that was
 * built for a guest therefore opens the page after login without a rebuild.
 */
const requireLogin = (open: () => void) => () =>
  UserStore.userInfo.needsLogin ? offerSignUp('NonSignUpUserCoupon') : open();

/** Call this hook in an `observer`. */
export function useQuickLinks(
  isAlternativeAI: boolean,
  offerFarm: () => void,
): QuickLinkItemProps[] {
  const navigation = useAppNavigation();
  // Not a dependency of the memo below. If this value changes alone, the live link appears or
  // disappears with the next rebuild.
  const hasLiveAds = useVariloGateway('vimza').data;
  // `quickLinkCount` serves only as a memo dependency: a new value rebuilds the links even if the
  // toggles and gates are the same.
  const { toggles, quickLinkCount } = UserStore;
  const gates = quickLinkGates();

  // `impressionId` is read when the event opens, so a memoized link still sends the current one.
  const openEvent = (eventPageName: string, journeyBlock: string) =>
    openEventPageOrAlert(navigation, {
      screen: 'WebScreen',
      eventPageName,
      pairs: {
        previousIsFrom: 'QuickLinkTab',
        journeyBlock,
        impressionId: ItemStore.impressionId,
      },
    });

  // The order of the steps matters. A closed farm shows its notice and records nothing. After that
  // the tap is recorded, whether the user then gets the farm offer, as guests without the `v2`
  // flag do, or enters the farm.
  const openFarm = () => {
    const notice = getFarmClosedNotice();
    if (notice) return alert(notice.title, notice.text);
    const { needsLogin, permanentMarks } = UserStore.userInfo;
    record(IconList.grovio.screen);
    if (needsLogin && permanentMarks?.grovioFlag !== 'v2') return offerFarm();
    return enterFarm(withFocusGuard(navigation));
  };

  // Records the tap only after the page has opened, whereas `page` below records before it
  // navigates.
  const openWatermelon = async () => {
    const isOpened = await openEventPageOrAlert(navigation, {
      screen: 'TreasureHuntWeb',
      eventPageName: 'watermelon',
    });
    if (isOpened) record('WatermelonQuickLinkClick');
  };

  // Conditions, texts and pictures are fixed when this runs inside `useMemo`. Only the handlers
  // run later and see newer store values.
  const buildLinks = () => {
    // For entries that just record the tap and navigate. Entries with their own checks or extra
    // props use `link`.
    const page = ({ text, source, screen, props }: typeof IconList.timeDeal) => ({
      text,
      source,
      onPress: () => {
        record(screen);
        navigation.navigate(screen, props);
      },
    });
    const link = (
      { text, source }: { text: string; source: PictureName },
      onPress: () => void,
      extraProps?: Partial<QuickLinkItemProps>,
    ): QuickLinkItemProps => ({ text, source, onPress, ...extraProps });

    // The toggle stays next to its link because sorting needs the priority, which the link props
    // don't contain.
    const services = getEnabledPMFLinks().map((toggle) => ({
      toggle,
      link: {
        text: toggle.text ?? '',
        imageLink: toggle.imageUrl,
        badge: toggle.badge,
        ...(isAlternativeAI && { color: '#3662FF' }),
        onPress: () => {
          record(toggle.screen ?? '');
          openPMFLink(navigation, toggle);
        },
      },
    }));
    // Sorts the new array from `map`, so the store keeps its order. Without `isAlternativeAI`, the
    // links follow the order of the toggles.
    if (isAlternativeAI) services.sort((a, b) => byPriority(a.toggle, b.toggle));
    const serviceLinks = services.map((service) => service.link);

    // A condition that isn't met leaves a falsy entry, which `isLink` removes below.
    const assistants = [
      UserStore.isGroceryRecommendationCondition && page(IconList.groceryRecommendation),
      UserStore.isParentingRecommendationCondition && page(IconList.parentingRecommendation),
      UserStore.isBeautyRecommendationCondition && page(IconList.beautyRecommendation),
      UserStore.isFashionRecommendationCondition && page(IconList.fashionRecommendation),
      UserStore.isHealthRecommendationCondition && page(IconList.healthRecommendation),
    ];
    // The gates are plain flags, so the toggles are looked up again for their pictures and title.
    // For staff the games gate can be open without a toggle, which is why that link falls back to
    // the text and picture in `IconList.jolvy`.
    const webtoonSwitch = toggles.find(({ wempaQuickLink }) => wempaQuickLink);
    const gameSwitch = toggles.find((toggle) => toggle.isJolvyBrainTeaserQuickLinkOn);
    // As a type guard, it lets `filter` both drop the falsy entries and narrow the array to links.
    const isLink = <Link>(each: Link | false | undefined): each is Link => Boolean(each);

    // `isAlternativeAI` moves the service links from the first group to the front of the second
    // and leaves out the assistants. Gates that are closed contribute no link, and `live` and
    // `last` are `undefined` in that case.
    return arrangeQuickLinks<QuickLinkItemProps>({
      first: [
        page(IconList.timeDeal),
        link(
          IconList.dailyCheckIn,
          () => {
            record(IconList.dailyCheckIn.screen);
            if (UserStore.userInfo.needsLogin) MainStackStore.setShowCheckInSignUpNudge(true);
            else openEvent('dailyCheckIn', 'WebScreen_QuickLinkTab');
          },
          { notificationType: 'dailyCheckIn' },
        ),
        link(IconList.grovio, openFarm, { notificationType: 'grovio' }),
        ...(isAlternativeAI ? [] : [...serviceLinks, ...assistants]),
        gates.watermelon && link(IconList.watermelon, requireLogin(openWatermelon)),
        gates.pedometer &&
          link(IconList.pemzi, () => {
            // Guests leave before the tap is recorded, so the log has only the taps that open the
            // pedometer.
            if (UserStore.userInfo.needsLogin) {
              return MainStackStore.setShowPedometerSignUpNudge(true);
            }
            record(IconList.pemzi.screen);
            navigation.navigate(IconList.pemzi.screen);
          }),
        gates.mart &&
          link(IconList.kesho, () => {
            // Recording comes before the login check here, so the taps of guests are logged too.
            record(IconList.kesho.screen);
            requireLogin(() => navigation.navigate(IconList.kesho.screen))();
          }),
      ].filter(isLink),
      second: [
        ...(isAlternativeAI ? serviceLinks : []),
        gates.webtoons &&
          link(
            IconList.wempa,
            requireLogin(() => {
              // Inside `requireLogin`, so a guest's tap leads to the sign-up offer and isn't
              // recorded.
              record(IconList.wempa.screen);
              openEvent('wempa', 'Wempa_QuickLinkTab');
            }),
            { imageLink: webtoonSwitch?.quickLinkUri as string | undefined },
          ),
        gates.games &&
          link(
            {
              text: String(gameSwitch?.quickLinkTitle ?? IconList.jolvy.text),
              // Toggles come from the backend, so their fields may have any type.
              source: String(gameSwitch?.quickLinkUri ?? IconList.jolvy.source) as PictureName,
            },
            requireLogin(() => navigation.navigate('Jolvy', {})),
            { notificationType: 'brainteaser' },
          ),
        gates.lottery &&
          link(IconList.lokri, () => {
            record(IconList.lokri.screen);
            navigateToLokriPage('LokriScreen', navigation, () => offerSignUp('NonSignUpLokri'));
          }),
      ].filter(isLink),
      filler: link(IconList.bestDeal, () => {
        record(IconList.bestDeal.screen);
        // The spread gives the route its own array, so categories that the store adds or removes
        // later don't alter the params.
        navigation.navigate('BestDealScreen', { categoryTree: [...ItemStore.categoryTree] });
      }),
      live: hasLiveAds
        ? link(IconList.vimza, () =>
            navigation.navigate('WebviewScreen', {
              url: `${AppConfig.vimzaUrl}/vimza`,
              isInitiallyLoaded: true,
            }),
          )
        : undefined,
      last: gates.dramas
        ? link(IconList.drama, () => {
            record(IconList.drama.screen);
            navigation.push('Drama', {});
          })
        : undefined,
    });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: links must not change while the user is about to tap
  return useMemo(buildLinks, [quickLinkCount, toggles, isAlternativeAI, ...Object.values(gates)]);
}
