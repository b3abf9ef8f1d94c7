import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { AppConfig } from '../config/AppConfig';
import { openOutside } from '../platform/links';
import { ModalStore } from '../stores/ModalStore';
import { codePushManager } from './codePushManager';
import { ForceUpdateModal } from './ForceUpdateModal';

/** Looks once, at the start, whether this version may still be used. */
export const UpdateGate = observer(function UpdateGate() {
  useEffect(() => {
    // A check that fails keeps nobody out.
    codePushManager().then(ModalStore.setIsUpdateRequired, () => {});
  }, []);
  return (
    <ForceUpdateModal
      showModal={ModalStore.isUpdateRequired}
      onPress={() => openOutside(AppConfig.storePage)}
    />
  );
});
