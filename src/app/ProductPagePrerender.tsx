import { when } from 'mobx';
import { type ComponentType, startTransition, useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { productScreens } from '../analytics/getPayloadFromRoute';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';
import { DeferredBundleStore } from './DeferredBundleStore';

/**
 * A home whose products lie below what stands above them, or that has none, does not keep the deferred bundle away.
 */
const productsTimeoutMs = 1000;

async function preloadProductPage() {
  await when(() => ItemStore.impressionItems.length > 0, { timeout: productsTimeoutMs }).catch(
    () => {},
  );
  const { preloadProductDetailScreen } = await DeferredBundleStore.load();
  return preloadProductDetailScreen();
}

/**
 * Once the buyer sees products, the deferred bundle is loaded. Most presses open a product, so the
 * placeholder of its page is drawn out of sight and taken away before anybody can look: a first drawing takes twice as
 * long as any later one, and on a slow phone the buyer would notice. Whoever has a product open has had it.
 */
export function ProductPagePrerender() {
  const [Placeholder, setPlaceholder] = useState<ComponentType>();
  useEffect(() => {
    preloadProductPage().then(
      (LoadedPlaceholder) => startTransition(() => setPlaceholder(() => LoadedPlaceholder)),
      () => {
        // Opening a product tries again and tells.
      },
    );
  }, []);
  useLayoutEffect(() => {
    if (Placeholder) setPlaceholder(undefined);
  }, [Placeholder]);
  if (!Placeholder || productScreens.includes(UserStore.currentScreenName)) return null;
  return (
    <View aria-hidden style={styles.outOfSight}>
      <Placeholder />
    </View>
  );
}

const styles = StyleSheet.create({ outOfSight: { display: 'none' } });
