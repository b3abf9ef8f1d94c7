import { useEffect, useState } from 'react';
import { AppConfig } from '../config/AppConfig';
import { openOutside } from '../platform/links';
import { codePushManager } from './codePushManager';
import { ForceUpdateModal } from './ForceUpdateModal';

/** Looks once, at the start, whether this version may still be used. */
export function UpdateGate() {
  const [mustUpdate, setMustUpdate] = useState(false);
  useEffect(() => {
    // A check that fails keeps nobody out.
    codePushManager().then(setMustUpdate, () => {});
  }, []);
  return (
    <ForceUpdateModal showModal={mustUpdate} onPress={() => openOutside(AppConfig.storePage)} />
  );
}
