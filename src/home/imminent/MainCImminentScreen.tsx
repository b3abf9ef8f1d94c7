/*
 * Puts the team purchases and the purchase reviews side by side as two top tabs. Both screens get
 * `isTab`, which drops their own header, and `lazy` delays drawing a tab until it is first opened.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { canSwipeTabs } from '../../platform/canSwipeTabs';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { screenLayout } from '../../ui/screens/screenLayout';
import { ImminentGatherScreen } from './ImminentGatherScreen';
import { ReviewGatherScreen } from './ReviewGatherScreen';

/**
 * Created once outside the component, since a navigator made during rendering would be a new
 * component type each time and lose its state.
 */
const Tabs = createMaterialTopTabNavigator();

export function MainCImminentScreen() {
  // Each of the two tab labels takes half of this width; a third would start beyond the edge.
  const { width } = useZumivoWindowDimensions();
  return (
    <Tabs.Navigator
      initialLayout={{ width }}
      screenLayout={screenLayout}
      screenOptions={{
        lazy: true,
        swipeEnabled: canSwipeTabs,
        tabBarActiveTintColor: ColorPalette.red,
        tabBarAllowFontScaling: false,
        tabBarInactiveTintColor: ColorPalette.text,
        tabBarIndicatorStyle: { backgroundColor: ColorPalette.red },
        tabBarItemStyle: { width: width / 2, height: 60 },
        tabBarLabelStyle: { fontSize: 16, fontWeight: '600', textTransform: 'none' },
        tabBarScrollEnabled: true,
      }}
    >
      <Tabs.Screen name="성공임박 팀구매">{() => <ImminentGatherScreen isTab />}</Tabs.Screen>
      <Tabs.Screen name="구매후기">{() => <ReviewGatherScreen isTab />}</Tabs.Screen>
    </Tabs.Navigator>
  );
}
