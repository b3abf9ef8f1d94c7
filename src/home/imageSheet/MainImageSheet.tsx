import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { linkOfStart, readSignUpLink } from '../../links/launchLink';
import { hasToggle } from '../../stores/experiments/hasToggle';
import { GreetingStore } from '../../stores/GreetingStore';
import { readServerClock } from '../../stores/serverClock';
import { UserStore } from '../../stores/UserStore';
import { inKorea } from '../../text/inKorea';
import { Sheet } from '../../ui/Sheet';
import { chooseBanners, type ImageRBSheet } from './chooseBanners';
import { MainRawBottomSheetContent } from './MainRawBottomSheetContent';

const markName = () =>
  UserStore.userInfo.needsLogin ? 'mainRBSheetForNBBlocked' : 'mainRBSheetBlockedForToday';

/** Whoever came by a link wants what the link says, and whoever closed the sheet today has seen it. */
async function isWelcome() {
  if ((await linkOfStart()) || Object.keys(await readSignUpLink()).length) return false;
  const closedAt = UserStore.userInfo.permanentMarks?.[markName()];
  const now = closedAt ? await readServerClock() : undefined;
  return !now || !inKorea(closedAt as string).isSameDay(inKorea(now));
}

/** What the shop wants to show to somebody who has just signed in, in one turning picture. */
export const MainImageSheet = observer(function MainImageSheet() {
  const { loadedIsLeftUser, currentScreenName, userInfo } = UserStore;
  const isOn = hasToggle('MainRawBottomSheet');
  const banners = chooseBanners(UserStore.imageRBSheets as ImageRBSheet[], userInfo).filter(
    ({ itemId, screen }) => itemId || screen,
  );
  const count = UserStore.imageRBSheets.length;
  // The list of all events shows the same ones.
  // biome-ignore lint/correctness/useExhaustiveDependencies: chosen anew from each list of the server
  useEffect(
    () => UserStore.setImageRBSheets(chooseBanners(UserStore.imageRBSheets, userInfo)),
    [count],
  );
  const mayCome = loadedIsLeftUser && isOn && banners.length > 0 && currentScreenName === '추천';

  useEffect(() => {
    if (!mayCome) return;
    isWelcome().then((isMeant) => {
      if (isMeant && UserStore.currentScreenName === '추천') GreetingStore.offer('imageSheet');
    });
  }, [mayCome]);

  /** However it was closed, it stays away; for the whole day only if the buyer says so. */
  const onClose = () => {
    UserStore.addMarks({ [markName()]: new Date().toISOString() });
    GreetingStore.close('imageSheet');
  };
  return (
    <Sheet
      borderRadius={12}
      closeOnDrag={false}
      dim={0.7}
      name="오늘의 소식"
      onClose={onClose}
      visible={GreetingStore.shown === 'imageSheet'}
    >
      {(close) => <MainRawBottomSheetContent banners={banners} close={close} mark={markName()} />}
    </Sheet>
  );
});
