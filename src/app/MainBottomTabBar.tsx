/*
 * Renders the bottom tab bar from the list in `tabButtons`. The navigation state tells which tab
 * is open, while `useTabHighlight` decides which one looks open. A press either repeats the action
 * of the open tab or highlights the new tab and opens it. A current event takes the place of the
 * categories tab, and `UserStore.shortsClicked` switches the bar to its dark look.
 */
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { observer } from 'mobx-react-lite';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TabBarStore } from '../navigation/TabBarStore';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useTabHighlight } from '../navigation/useTabHighlight';
import { BundledPicture } from '../platform/BundledPicture';
import { RemotePicture } from '../platform/RemotePicture';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { Badge } from '../ui/pictures/Badge';
import { startPictures } from '../ui/pictures/startPictures';
import { TextAtom } from '../ui/text/TextAtom';
import { type TabButtonSpec, tabButtons } from './tabButtons';
import { useBottomEventButton } from './useBottomEventButton';

/**
 * The memo compares these props shallowly. It works because the buttons come from a shared list
 * and the other two props are booleans.
 */
interface TabFaceProps {
  button: TabButtonSpec;
  isOpen: boolean;
  /** Whether the short videos are open. The bar is dark then. */
  isLight: boolean;
}

/** Memoized, because the bar re-renders whenever a screen inside one of the tabs changes. */
const TabFace = memo(function TabFace({ button, isOpen, isLight }: TabFaceProps) {
  const [openIcon, closedIcon, lightIcon] = button.icons;
  // Being open takes priority for the icon, but the dark bar takes priority for the text colour.
  // An open tab in the dark bar thus has its open icon and a white label.
  const icon = isOpen ? openIcon : isLight ? lightIcon : closedIcon;
  const color = isLight ? ColorPalette.white : isOpen ? ColorPalette.red : ColorPalette.gray60;
  return (
    <>
      <View>
        <BundledPicture key={icon} source={startPictures[icon]} style={styles.icon} />
        {button.route === 'ContentsTabScreen' && !isOpen && <Badge animation="ping" />}
      </View>
      <TextAtom text={button.label} fontSize={10} color={color} />
    </>
  );
});

export const MainBottomTabBar = observer(function MainBottomTabBar(props: BottomTabBarProps) {
  const { state, navigation: tabNavigation } = props;
  const navigation = useAppNavigation(tabNavigation as never);
  // Undefined until data has arrived, and the normal categories tab shows in the meantime.
  const eventButton = useBottomEventButton().data;
  const isLight = Boolean(UserStore.shortsClicked);
  const openRoute = state.routes[state.index]?.name;
  const { highlightedTab, openAfterHighlight } = useTabHighlight(openRoute);

  const pressTab = (button: TabButtonSpec) => {
    // Leaves the dark look on any tab press, even if the pressed tab is already open.
    UserStore.setShortsClicked(false);
    const target = state.routes.find(({ name }) => name === button.route)?.key;
    // A custom tab bar has to emit this event itself, otherwise `tabPress` listeners of the
    // screens would never run.
    tabNavigation.emit({ type: 'tabPress', target, canPreventDefault: true });
    // Compares with the route that is really open, not with the highlighted one, so a tab whose
    // opening is still pending doesn't count as pressed again. An open tab without `pressAgain`
    // takes the normal path.
    if (button.route === openRoute && button.pressAgain) button.pressAgain();
    else openAfterHighlight(button.route, () => button.open(navigation));
  };

  // The bar stays mounted while hidden, and the hidden style comes last so that its height of 0
  // overrides the 56. The event button navigates directly, because its page isn't a tab and needs
  // no highlight.
  return (
    <View
      accessibilityRole="tablist"
      style={[styles.bar, isLight && styles.lightBar, !TabBarStore.isVisible && styles.hiddenBar]}
    >
      {tabButtons.map((button) =>
        eventButton && button.route === 'CategoryGatheredScreen' ? (
          <Touchable
            key={button.route}
            accessibilityLabel="이벤트"
            style={styles.eventButton}
            onPress={() =>
              navigation.navigate('WebviewScreen', {
                url: eventButton.destinationUrl,
                isInitiallyLoaded: true,
              })
            }
          >
            <RemotePicture uri={eventButton.imageUrl} style={styles.eventPicture} />
          </Touchable>
        ) : (
          <Touchable
            key={button.route}
            accessibilityRole="tab"
            accessibilityLabel={button.label}
            aria-selected={button.route === openRoute}
            activeOpacity={1}
            style={styles.button}
            onPress={() => pressTab(button)}
          >
            <TabFace button={button} isLight={isLight} isOpen={button.route === highlightedTab} />
          </Touchable>
        ),
      )}
    </View>
  );
});

/**
 * The event picture is 70 high in a bar of 56 and is aligned to the bottom, so about 14 stick out.
 * The hidden bar needs `overflow: 'hidden'`, because its content would otherwise remain visible at
 * a height of 0.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    height: 56,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: ColorPalette.gray30,
    backgroundColor: ColorPalette.white,
  },
  lightBar: { backgroundColor: ColorPalette.black, borderTopColor: ColorPalette.gray80 },
  hiddenBar: { height: 0, borderTopWidth: 0, overflow: 'hidden' },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 3 },
  icon: { width: 24, height: 24 },
  // The image is taller than the bar and sticks out at the top.
  eventButton: { flex: 1, alignItems: 'center', justifyContent: 'flex-end' },
  eventPicture: { width: 70, height: 70, borderRadius: 6 },
});
