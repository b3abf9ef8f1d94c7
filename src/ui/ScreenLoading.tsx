import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { BasicHeader } from './BasicHeader';
import { ColorPalette } from './ColorPalette';

const longMs = 1000;

/** What a screen shows before it has anything of its own to show. Whoever waits long finds the way back. */
export function ScreenLoading() {
  const navigation = useContext(NavigationContext);
  const route = useContext(NavigationRouteContext);
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLong(true), longMs);
    return () => clearTimeout(timer);
  }, []);
  const { type, routes } = (isLong && navigation?.getState()) || {};
  return (
    <View style={styles.screen}>
      <ActivityIndicator color={ColorPalette.red} size="large" accessibilityLabel="불러오는 중" />
      {/* Tabs are left by their bar. */}
      {type === 'stack' && routes?.[0]?.key !== route?.key && (
        <View style={styles.header}>
          <BasicHeader />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: ColorPalette.white,
  },
  header: { position: 'absolute', top: 0, left: 0, right: 0 },
});
