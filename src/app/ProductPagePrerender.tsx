import { when } from 'mobx';
import { type ComponentType, startTransition, useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { productScreens } from '../analytics/getPayloadFromRoute';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';
import { DeferredBundleStore } from './DeferredBundleStore';

/** After this time, the product page preloads even if no products are visible yet. */
const productsTimeoutMs = 1000;

async function preloadProductPage() {
  await when(() => ItemStore.impressionItems.length > 0, { timeout: productsTimeoutMs }).catch(
    () => {},
  );
  const { preloadProductDetailScreen } = await DeferredBundleStore.load();
  return preloadProductDetailScreen();
}

/** Renders a hidden skeleton of the product page, so that the first product page opens faster. */
export function ProductPagePrerender() {
  const [Placeholder, setPlaceholder] = useState<ComponentType>();
  useEffect(() => {
    preloadProductPage().then(
      (LoadedPlaceholder) => startTransition(() => setPlaceholder(() => LoadedPlaceholder)),
      () => {
        // Ignores the error, because the app loads the product page again when the user opens a product.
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
