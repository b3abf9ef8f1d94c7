import { observer } from 'mobx-react-lite';
import { enterFarm } from '../../links/enterFarm';
import { farmNotice } from '../../links/farmNotice';
import { unlessLeft } from '../../navigation/unlessLeft';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';
import { StoredPicture } from '../../platform/StoredPicture';
import { serverNow } from '../../stores/serverClock';
import { UserStore } from '../../stores/UserStore';
import { timeOf } from '../../text/inKorea';
import { resize } from '../../ui/resize';
import { storedPictures } from '../../ui/storedPictures';
import { Touchable } from '../../ui/Touchable';
import { useZumivoWindowDimensions } from '../../ui/useZumivoWindowDimensions';

const newMemberMs = 7 * 86_400_000;

/** Shows new members the farming game, which rewards what they have just done. */
export const FarmBanner = observer(function FarmBanner() {
  const navigation = useAppNavigation();
  const { width } = useZumivoWindowDimensions();
  const { registeredAt } = UserStore.userInfo;
  const isNew = serverNow() - timeOf(registeredAt) < newMemberMs;
  if (!isNew || farmNotice()) return null;
  const open = () => {
    BackendApis.recordEventLog('endOrderBanner', 'grovio');
    enterFarm(unlessLeft(navigation));
  };
  return (
    <Touchable accessibilityLabel="무료 농장 그로비오 시작하기" onPress={open}>
      <StoredPicture style={{ width, height: width / 5 }} uri={resize(storedPictures.shortFarm)} />
    </Touchable>
  );
});
