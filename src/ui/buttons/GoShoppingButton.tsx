/*
 * Sends the user shopping by opening a tab inside `MainBottomTabNavigator`, which is why the
 * target is a nested `screen`.
 */
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { EmptyStateButton } from './EmptyStateButton';

export function GoShoppingButton() {
  const navigation = useAppNavigation();
  return (
    <EmptyStateButton
      onPress={() =>
        navigation.navigate('MainBottomTabNavigator', { screen: 'MainALargeCategoryTabNavigator' })
      }
      text="쇼핑하러 가기"
    />
  );
}
