import { useAppNavigation } from '../navigation/useAppNavigation';
import { WayOnButton } from './WayOnButton';

/** For whoever has no orders, wishes or events yet. */
export function GoShoppingButton() {
  const navigation = useAppNavigation();
  return (
    <WayOnButton
      onPress={() =>
        navigation.navigate('MainBottomTabNavigator', { screen: 'MainALargeCategoryTabNavigator' })
      }
      text="쇼핑하러 가기"
    />
  );
}
