import { when } from 'mobx';
import { type ComponentType, startTransition, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ItemStore } from '../stores/ItemStore';
import { RestOfShopStore } from './RestOfShopStore';

/**
 * A home whose products lie below what stands above them, or that has none, does not keep the rest of the shop away.
 */
const patienceMs = 1000;

async function prepareProductPage() {
  await when(() => ItemStore.impressionItems.length > 0, { timeout: patienceMs }).catch(() => {});
  const { prepareProductDetailScreen } = await RestOfShopStore.load();
  return prepareProductDetailScreen();
}

/**
 * Once the buyer sees products, the code of the rest of the shop is loaded. Most presses open a product, so the
 * placeholder of its page is drawn out of sight for a moment: a first drawing takes twice as long as any later one, and
 * on a slow phone the buyer would notice.
 */
export function ProductPageRehearsal() {
  const [Placeholder, setPlaceholder] = useState<ComponentType>();
  useEffect(() => {
    prepareProductPage().then(
      (Loaded) => startTransition(() => setPlaceholder(() => Loaded)),
      () => {
        // Opening a product tries again and tells.
      },
    );
  }, []);
  useEffect(() => {
    if (Placeholder) setPlaceholder(undefined);
  }, [Placeholder]);
  return (
    Placeholder && (
      <View aria-hidden style={styles.outOfSight}>
        <Placeholder />
      </View>
    )
  );
}

const styles = StyleSheet.create({ outOfSight: { display: 'none' } });
