import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BasicHeader } from './BasicHeader';

const delayMs = 1000;

/** A back button that appears after a second, for screens whose header or page is still loading. */
export function DelayedBackButton() {
  const navigation = useContext(NavigationContext);
  const route = useContext(NavigationRouteContext);
  const [isVisible, setIsVisible] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsVisible(true), delayMs);
    return () => clearTimeout(timer);
  }, []);
  const { type, routes } = (isVisible && navigation?.getState()) || {};
  // On the first screen and the tabs, there is nothing to go back to.
  return type === 'stack' && routes?.[0]?.key !== route?.key ? (
    <View style={styles.position}>
      <BasicHeader backgroundColor="transparent" />
    </View>
  ) : null;
}

const styles = StyleSheet.create({ position: { position: 'absolute', top: 0, left: 0, right: 0 } });
