/*
 * Shows customer support as three tabs under one header: common questions, the user's own
 * questions and the form for a new one. The support chat is not a route but a layer over the tabs,
 * switched by `isChatting`. The form opens it, and both the chat itself and the Android back key
 * close it through `endChat`. The tabs stay mounted meanwhile, so they keep their state.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useRouteParams } from '../navigation/useRouteParams';
import { canSwipeTabs } from '../platform/canSwipeTabs';
import { ColorPalette } from '../ui/ColorPalette';
import { useAndroidBack } from '../ui/hooks/useAndroidBack';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { screenLayout } from '../ui/screens/screenLayout';
import { ChannelTalkScreen } from './ChannelTalkScreen';
import { FAQListScreen } from './FAQListScreen';
import { MakeQuestion } from './MakeQuestion';
import { QuestionScreen } from './QuestionScreen';

/**
 * Created once, outside the component. A navigator created during a render would be a new
 * component type each time and would lose its state.
 */
const Tabs = createMaterialTopTabNavigator();

/**
 * Has to match the `name` of each `Tabs.Screen` below. A tab missing here could not be opened
 * through `initialRouteName`.
 */
const tabNames = ['FAQ', '내 문의내역', '문의하기'];

/** Keeps the tabs open after a question was deleted. */
const keepOpen = () => {};
/**
 * Defined at module level because an inline component would get a new identity on each render and
 * mount the list again.
 */
const MyQuestions = () => <QuestionScreen onDelete={keepOpen} />;

/** Customer support. */
export function QuestionTabNavigator() {
  // A name that is not in `tabNames` is dropped below, and the navigator then starts with its
  // first tab, 'FAQ'.
  const { initialRouteName = '' } = useRouteParams('QuestionTabNavigator');
  const { width } = useZumivoWindowDimensions();
  const [isChatting, setIsChatting] = useState(false);
  // Returning true tells the Android back handler that the press is dealt with, so the key closes
  // the chat and not the whole screen.
  const endChat = () => {
    setIsChatting(false);
    return true;
  };
  // Without a chat there is no handler, which leaves the back key to the navigation.
  useAndroidBack(isChatting ? endChat : undefined);
  return (
    <View style={styles.screen}>
      {/* Hides the content from screen readers while the chat covers it. */}
      <View aria-hidden={isChatting} style={styles.screen}>
        <BasicHeader title="문의" />
        <Tabs.Navigator
          // The back key leaves the screen, like the arrow in the header.
          backBehavior="none"
          initialLayout={{ width }}
          initialRouteName={tabNames.includes(initialRouteName) ? initialRouteName : undefined}
          screenLayout={screenLayout}
          screenOptions={{
            lazy: true,
            swipeEnabled: canSwipeTabs,
            tabBarActiveTintColor: ColorPalette.text,
            tabBarAllowFontScaling: false,
            tabBarInactiveTintColor: ColorPalette.gray60,
            tabBarIndicatorStyle: { backgroundColor: ColorPalette.text },
            tabBarLabelStyle: { fontSize: 15, fontWeight: '600', textTransform: 'none' },
          }}
        >
          <Tabs.Screen component={FAQListScreen} name="FAQ" />
          <Tabs.Screen component={MyQuestions} name="내 문의내역" />
          <Tabs.Screen name="문의하기">
            {() => <MakeQuestion openChannelTalk={() => setIsChatting(true)} />}
          </Tabs.Screen>
        </Tabs.Navigator>
      </View>
      {isChatting && (
        <View style={styles.chat}>
          <ChannelTalkScreen onClose={endChat} />
        </View>
      )}
    </View>
  );
}

/**
 * The chat fills the outer view, including the header, and its opaque background hides the tabs.
 * It also has to come after them in the JSX to lie on top.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  chat: { ...StyleSheet.absoluteFill, backgroundColor: ColorPalette.white },
});
