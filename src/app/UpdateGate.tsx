import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { AppConfig } from '../config/AppConfig';
import { openOutside } from '../platform/links';
import { ModalStore } from '../stores/ModalStore';
import { codePushManager } from './codePushManager';
import { ForceUpdateModal } from './ForceUpdateModal';

export const UpdateGate = observer(function UpdateGate() {
  useEffect(() => {
    // A failed check doesn't block the user.
    codePushManager().then(ModalStore.setIsUpdateRequired, () => {});
  }, []);
  return (
    <ForceUpdateModal
      showModal={ModalStore.isUpdateRequired}
      onPress={() => openOutside(AppConfig.storePage)}
    />
  );
});
