import type { StyleProp, ViewStyle } from 'react-native';
import { AppConfig } from '../../config/AppConfig';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useIsCartPhaseOneOpened } from '../../stores/experiments/useVariloGateway';
import { CartIcon } from './CartIcon';
import { Touchable } from './Touchable';

/**
 * Suspends until a feature flag has loaded. Wrap the button in `Suspense`, so that the rest of the screen stays
 * visible.
 */
export function CartButton({ style }: { style?: StyleProp<ViewStyle> }) {
  const isOpened = useIsCartPhaseOneOpened();
  const navigation = useAppNavigation();
  if (!isOpened) return null;
  return (
    <Touchable
      accessibilityLabel="장바구니"
      activeOpacity={1}
      onPress={() => navigation.navigate('WebviewScreen', { url: `${AppConfig.shopUrl}/cart` })}
      style={style}
    >
      <CartIcon />
    </Touchable>
  );
}
