/*
 * Shows a banner that leads to the farming game, but only to recently registered users and only
 * while there is no notice that the farm is closed. A tap logs an event and enters the game.
 */
import { observer } from 'mobx-react-lite';
import { enterFarm } from '../../links/enterFarm';
import { getFarmClosedNotice } from '../../links/getFarmClosedNotice';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { withFocusGuard } from '../../navigation/withFocusGuard';
import { BackendApis } from '../../net/BackendApis';
import { RemotePicture } from '../../platform/RemotePicture';
import { serverNow } from '../../stores/serverClock';
import { UserStore } from '../../stores/UserStore';
import { toEpochMs } from '../../text/toKoreanTime';
import { Touchable } from '../../ui/buttons/Touchable';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { pictureUrls } from '../../ui/pictures/pictureUrls';
import { resize } from '../../ui/pictures/resize';

/**
 * Seven days: 7 × 86,400,000 = 604,800,000 ms.
 */
const newMemberMs = 7 * 86_400_000;

export const FarmBanner = observer(function FarmBanner() {
  const navigation = useAppNavigation();
  const { width } = useZumivoWindowDimensions();
  const { registeredAt } = UserStore.userInfo;
  // The comparison is strict, so the banner disappears at exactly seven days.
  const isNew = serverNow() - toEpochMs(registeredAt) < newMemberMs;
  // This return has to stay below the hooks, because React needs the same hooks in each render.
  if (!isNew || getFarmClosedNotice()) return null;
  const open = () => {
    // Not awaited, so logging doesn't delay the game.
    BackendApis.recordEventLog('endOrderBanner', 'grovio');
    enterFarm(withFocusGuard(navigation));
  };
  return (
    <Touchable accessibilityLabel="무료 농장 그로비오 시작하기" onPress={open}>
      <RemotePicture style={{ width, height: width / 5 }} uri={resize(pictureUrls.shortFarm)} />
    </Touchable>
  );
});
