import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useContext, useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { Modal, type ModalProps } from 'react-native';
import { mainStack } from '../navigation/mainStack';
import { navigationRef } from '../navigation/navigationRef';
import { MAIN_STACK_NAVIGATOR_SCREENS, ROOT_SCREENS } from '../navigation/routes';
import { afterDialogs } from '../platform/dialogQueue';
import { ModalStore } from '../stores/ModalStore';

const shopAndTabs: (string | undefined)[] = [
  ROOT_SCREENS.MainStackNavigator,
  MAIN_STACK_NAVIGATOR_SCREENS.MainBottomTabNavigator,
];

const subscribe = (onChange: () => void) => navigationRef.addListener('state', onChange);

interface Props extends ModalProps {
  /** Stays visible above other screens, and while an update or maintenance blocks the app. */
  isAboveAllScreens?: boolean;
}

/**
 * A window as large as the whole screen. When a link, or something in it, opens another screen it would stay there and
 * hide that: it goes with its own screen, and is back with it. What its content remembers is gone by then.
 */
export const ScreenModal = observer(function ScreenModal({
  isAboveAllScreens = false,
  ...modalProps
}: Props) {
  const navigation = useContext(NavigationContext);
  // What is drawn above all screens of the shop, or above all tabs, belongs to the one over which it opens.
  const isAboveOthers = shopAndTabs.includes(useContext(NavigationRouteContext)?.name);
  const [hasOpenedOthers] = useState(mainStack.watchNewScreens);
  const isCovered = useSyncExternalStore(
    subscribe,
    () => navigation?.isFocused() === false || (isAboveOthers && hasOpenedOthers()),
  );
  // The screen above may have closed with a word on the reason, which nobody would see below this.
  const [isHidden, setIsHidden] = useState(isCovered);
  useEffect(() => {
    if (isCovered) return setIsHidden(true);
    let isCurrent = true;
    afterDialogs().then(() => isCurrent && setIsHidden(false));
    return () => {
      isCurrent = false;
    };
  }, [isCovered]);
  // The latest `Modal` lies on top. One that is open already keeps its content below what blocks the application.
  const isOpen = useRef(false);
  isOpen.current =
    isAboveAllScreens || (!isCovered && !isHidden && (isOpen.current || !ModalStore.isAppBlocked));
  if (!isOpen.current) return null;
  return <Modal navigationBarTranslucent statusBarTranslucent {...modalProps} />;
});
