import { useAppNavigation } from '../navigation/useAppNavigation';
import { EmptyStateButton } from './EmptyStateButton';

/** A button for empty lists, which opens the home screen. */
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
