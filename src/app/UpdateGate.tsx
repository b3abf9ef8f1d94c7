/*
 * Checks once on mount whether the app has to be updated, and shows a modal that leads to the
 * store page if so. The answer travels through `ModalStore`, which this component observes.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { AppConfig } from '../config/AppConfig';
import { openOutside } from '../platform/links';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { ModalStore } from '../stores/ModalStore';
import { codePushManager } from './codePushManager';
import { ForceUpdateModal } from './ForceUpdateModal';

export const UpdateGate = observer(function UpdateGate() {
  useEffect(() => {
    // Ended in `finally`, so that a failed check doesn't leave the offer expected.
    const stopExpecting = AutoPopupStore.expect('updateOffer');
    codePushManager()
      // A failed check doesn't block the user.
      .then(ModalStore.setIsUpdateRequired, () => {})
      .finally(stopExpecting);
  }, []);
  return (
    <ForceUpdateModal
      showModal={ModalStore.isUpdateRequired}
      onPress={() => openOutside(AppConfig.storePage)}
    />
  );
});
