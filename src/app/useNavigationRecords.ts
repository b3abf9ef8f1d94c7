import { useCallback, useEffect, useRef } from 'react';
import { AppConfig } from '../config/AppConfig';
import { navigationRef } from '../navigation/navigationRef';
import { recordScreenView } from '../platform/screenAnalytics';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';

/** Gives the function that notes which screen the user is on, for every change of the navigation state. */
export function useNavigationRecords(): () => void {
  const lastName = useRef('');
  useEffect(() => UserStore.setRouteNameRef(lastName), []);

  return useCallback(() => {
    const name = navigationRef.getCurrentRoute()?.name ?? '';
    UserStore.setCurrentScreenName(name);
    ItemStore.checkAndSetPreviousIsFrom();
    if (name === lastName.current) return;
    lastName.current = name;
    UserStore.uploadUserUsage(name);
    recordScreenView(`${name}_${AppConfig.nodeEnv}`);
  }, []);
}
