import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { getLaunchLink, readSignUpLinkParams } from '../../links/launchLink';
import { AutoPopupStore } from '../../stores/AutoPopupStore';
import { hasToggle } from '../../stores/experiments/hasToggle';
import { readServerClock, serverNow } from '../../stores/serverClock';
import { UserStore } from '../../stores/UserStore';
import { toKoreanTime } from '../../text/toKoreanTime';
import { Sheet } from '../../ui/modals/Sheet';
import { useLoadedAutoPopup } from '../../welcome/useAutoPopup';
import { chooseBanners, type ImageRBSheet } from './chooseBanners';
import { MainRawBottomSheetContent } from './MainRawBottomSheetContent';

const markName = () =>
  UserStore.userInfo.needsLogin ? 'mainRBSheetForNBBlocked' : 'mainRBSheetBlockedForToday';

/**
 * Returns `false` if there was a link to open at start-up, or if `permanentMarks` says that the sheet was closed today.
 */
async function shouldShowSheet() {
  if ((await getLaunchLink()) || Object.keys(await readSignUpLinkParams()).length) return false;
  const closedAt = UserStore.userInfo.permanentMarks?.[markName()];
  const now = closedAt ? await readServerClock() : undefined;
  return !now || !toKoreanTime(closedAt as string).isSameDay(toKoreanTime(now));
}

/** A sheet with news that opens automatically on the home screen. */
export const GreetingBannerSheet = observer(function GreetingBannerSheet() {
  const { loadedIsLeftUser, currentScreenName, userInfo } = UserStore;
  const isOn = hasToggle('MainRawBottomSheet');
  // Keeps showing the last list while the store's list is empty.
  const list = useRef<ImageRBSheet[]>([]);
  const count = UserStore.imageRBSheets.length;
  if (count) list.current = UserStore.imageRBSheets;
  const banners = chooseBanners(list.current, userInfo).filter(
    ({ itemId, screen }) => itemId || screen,
  );
  // Stores the selected banners, because `EventBannerList` shows them too.
  useEffect(() => {
    if (count) UserStore.setImageRBSheets(chooseBanners(UserStore.imageRBSheets, userInfo));
  }, [count]);
  const isDue = loadedIsLeftUser && isOn && banners.length > 0 && currentScreenName === '추천';
  const { isShown } = useLoadedAutoPopup(
    'imageSheet',
    isDue,
    async () => (await shouldShowSheet()) || undefined,
  );

  /** Closing hides the sheet for now. "오늘 그만보기" hides the sheet until tomorrow. */
  const onClose = () => {
    UserStore.addPermanentMarks({ [markName()]: new Date(serverNow()).toISOString() });
    AutoPopupStore.close('imageSheet');
  };
  return (
    <Sheet
      borderRadius={12}
      closeOnDrag={false}
      backdropOpacity={0.7}
      name="오늘의 소식"
      onClose={onClose}
      visible={isShown}
    >
      {(close) => (
        <MainRawBottomSheetContent banners={banners} close={close} markName={markName()} />
      )}
    </Sheet>
  );
});
