import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useContext, useState, useSyncExternalStore } from 'react';
import { Modal, type ModalProps } from 'react-native';
import { mainStack } from '../navigation/mainStack';
import { navigationRef } from '../navigation/navigationRef';
import { ROOT_SCREENS } from '../navigation/routes';

const listen = (onChange: () => void) => navigationRef.addListener('state', onChange);

interface Props extends ModalProps {
  /** It concerns more than its own screen, and lies over whatever covers that. */
  isOverAll?: boolean;
}

/**
 * A window as large as the whole screen. When a link, or something in it, opens another screen it would stay there and
 * hide that: it goes with its own screen, and is back with it. What its content remembers is gone by then.
 */
export function ScreenWindow({ isOverAll = false, ...modalProps }: Props) {
  const navigation = useContext(NavigationContext);
  // What is drawn above all screens of the shop belongs to the one over which it opens.
  const isAboveShop = useContext(NavigationRouteContext)?.name === ROOT_SCREENS.MainStackNavigator;
  const [hasGoneOn] = useState(mainStack.watchCover);
  const isCovered = useSyncExternalStore(
    listen,
    () => navigation?.isFocused() === false || (isAboveShop && hasGoneOn()),
  );
  if (isCovered && !isOverAll) return null;
  return <Modal navigationBarTranslucent statusBarTranslucent {...modalProps} />;
}
