import { observer } from 'mobx-react-lite';
import { farmEntry } from '../../links/farmEntry';
import { farmNotice } from '../../links/farmNotice';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';
import { StoredPicture } from '../../platform/StoredPicture';
import { UserStore } from '../../stores/UserStore';
import { toastFailure } from '../../stores/user/toast';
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
  const isNew = Date.now() - Date.parse(String(registeredAt)) < newMemberMs;
  if (!isNew || farmNotice()) return null;
  const open = async () => {
    BackendApis.recordEventLog('endOrderBanner', 'grovio');
    const entry = await farmEntry();
    if (entry) navigation.navigate('GrovioMain', entry);
    else toastFailure();
  };
  return (
    <Touchable accessibilityLabel="무료 농장 그로비오 시작하기" onPress={open}>
      <StoredPicture style={{ width, height: width / 5 }} uri={resize(storedPictures.shortFarm)} />
    </Touchable>
  );
});
