import { when } from 'mobx';
import { type ComponentType, startTransition, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ItemStore } from '../stores/ItemStore';
import { preloadScreen } from './screenOf';

async function prepareProductPage() {
  await preloadScreen('ProductDetailScreen');
  const { prepareProductDetailScreen } = await import('../product/ProductDetailScreen');
  return prepareProductDetailScreen();
}

/**
 * Most presses in the shop open a product. Once the buyer sees some, the code of their page is loaded, and its
 * placeholder drawn out of sight for a moment: a first drawing takes twice as long as any later one, and on a slow phone
 * the buyer would notice.
 */
export function ProductPageRehearsal() {
  const [Placeholder, setPlaceholder] = useState<ComponentType>();
  useEffect(
    () =>
      when(
        () => ItemStore.impressionItems.length > 0,
        () => {
          prepareProductPage().then(
            (Loaded) => startTransition(() => setPlaceholder(() => Loaded)),
            () => {
              // Opening a product tries again and tells.
            },
          );
        },
      ),
    [],
  );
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
