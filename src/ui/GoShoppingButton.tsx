import { StyleSheet } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { ColorPalette } from './ColorPalette';
import { Touchable } from './Touchable';
import { WhiteText } from './WhiteText';

/** The way on from a list in which nothing stands yet. */
export function GoShoppingButton() {
  const navigation = useAppNavigation();
  return (
    <Touchable
      onPress={() =>
        navigation.navigate('MainBottomTabNavigator', { screen: 'MainALargeCategoryTabNavigator' })
      }
      style={styles.button}
    >
      <WhiteText fontSize={15} fontWeight="bold" text="쇼핑하러 가기" />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 24,
    borderRadius: 12,
    backgroundColor: ColorPalette.red,
  },
});
