import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import {
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { Modal, type ModalProps } from 'react-native';
import { mainStack } from '../../navigation/mainStack';
import { navigationRef } from '../../navigation/navigationRef';
import { MAIN_STACK_NAVIGATOR_SCREENS, ROOT_SCREENS } from '../../navigation/routes';
import { afterDialogs, dialogState } from '../../platform/dialogQueue';
import { AutoPopupStore } from '../../stores/AutoPopupStore';
import { ModalStore } from '../../stores/ModalStore';

const shopAndTabs: (string | undefined)[] = [
  ROOT_SCREENS.MainStackNavigator,
  MAIN_STACK_NAVIGATOR_SCREENS.MainBottomTabNavigator,
];

const subscribe = (onChange: () => void) => navigationRef.addListener('state', onChange);

interface Props extends Omit<ModalProps, 'onRequestClose'> {
  /** Called when the user presses the back key, or when a link closes the screen on which the modal opened. */
  onRequestClose?: () => void;
  /** Shows the modal even if another screen is open above its own, or if an update or maintenance blocks the app. */
  isAboveAllScreens?: boolean;
  /** Keeps the modal open if a link closes the screen on which it opened. */
  outlivesScreen?: boolean;
}

/**
 * A `Modal` that is hidden while another screen is open. The hidden content loses its state. For a usual sheet or
 * dialog, use `Sheet` or `CenteredModal`.
 */
export const ScreenModal = observer(function ScreenModal({
  isAboveAllScreens = false,
  outlivesScreen = false,
  ...modalProps
}: Props) {
  const navigation = useContext(NavigationContext);
  const routeName = useContext(NavigationRouteContext)?.name;
  const isAboveOthers = shopAndTabs.includes(routeName);
  const [hasOpenedOthers] = useState(mainStack.createNewScreenCheck);
  const [hasLinkClosedScreen] = useState(mainStack.createOutsideCloseCheck);
  const isCovered = useSyncExternalStore(
    subscribe,
    () => navigation?.isFocused() === false || (isAboveOthers && hasOpenedOthers()),
  );
  // Only overlays have to be closed, because they are rendered beside the screens. Others unmount with their screen.
  const isOrphaned = useSyncExternalStore(
    subscribe,
    () => !outlivesScreen && routeName === ROOT_SCREENS.MainStackNavigator && hasLinkClosedScreen(),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: `onRequestClose` may change with each render
  useEffect(() => {
    if (isOrphaned) modalProps.onRequestClose?.();
  }, [isOrphaned]);
  // The modal opens, or reappears when the user returns to this screen, only after all open alerts are closed. Otherwise,
  // it would hide the alerts.
  const [isHidden, setIsHidden] = useState(isCovered || dialogState.isOpen);
  useEffect(() => {
    if (isCovered) return setIsHidden(true);
    let isCurrent = true;
    afterDialogs().then(() => isCurrent && setIsHidden(false));
    return () => {
      isCurrent = false;
    };
  }, [isCovered]);
  // While an update or maintenance blocks the app, modals that are already open stay open. New modals need
  // `isAboveAllScreens`.
  const isOpen = useRef(false);
  isOpen.current =
    isAboveAllScreens || (!isCovered && !isHidden && (isOpen.current || !ModalStore.isAppBlocked));
  // Popups also wait for a modal that opens after an alert.
  const blocksPopups = isAboveAllScreens || !isCovered;
  useLayoutEffect(
    () => (blocksPopups ? AutoPopupStore.trackVisibleModal() : undefined),
    [blocksPopups],
  );
  if (!isOpen.current) return null;
  return <Modal navigationBarTranslucent statusBarTranslucent {...modalProps} />;
});
