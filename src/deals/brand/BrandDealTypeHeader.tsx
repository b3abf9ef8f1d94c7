/*
 * Shows the brands as a horizontal row of tabs and marks the active one. The row holds no
 * selection itself: a tap reports the id to the parent, which passes it back as `activeId`, and an
 * effect then scrolls the row towards that tab.
 */
import { useEffect, useRef } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BackendApis } from '../../net/BackendApis';
import type { BrandDealTypeEntry } from '../../net/endpoints/sellers';
import { RemotePicture } from '../../platform/RemotePicture';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { resize } from '../../ui/pictures/resize';
import { TextAtom } from '../../ui/text/TextAtom';

interface Props {
  brandDealTypeHeader?: readonly BrandDealTypeEntry[];
  activeId?: string;
  setActiveId: (id: string) => void;
  enteringComponent?: string;
  style?: StyleProp<ViewStyle>;
}

const tileWidth = 92;
/**
 * Serves both as the entry point that turns on click logging and as the location written to the
 * log.
 */
const gameScreen = 'Grovio_BrandDealScreen';

export function BrandDealTypeHeader({
  brandDealTypeHeader: brands = [],
  activeId,
  setActiveId,
  enteringComponent,
  style,
}: Props) {
  const { width } = useZumivoWindowDimensions();
  const row = useRef<ScrollView>(null);
  // The effect depends on this boolean instead of the array, so it runs when the first brands
  // arrive but not each time the parent passes a new array with the same brands.
  const hasBrands = brands.length > 0;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the row also scrolls after the brands have loaded and after a change of width
  useEffect(() => {
    const index = brands.findIndex(({ _id }) => _id === activeId);
    // The fourth brand has index 3, so the row scrolls to 3 * 92 = 276. An unknown id gives -1 and
    // the first brand gives 0, and both leave the row where it is.
    if (index > 0) row.current?.scrollTo({ x: index * tileWidth, animated: true });
  }, [activeId, hasBrands, width]);
  // This return must stay below the hooks, because React needs the same hooks in the same order on
  // each render, with or without brands.
  if (!hasBrands) return null;
  return (
    <ScrollView
      accessibilityRole="tablist"
      bounces={false}
      contentContainerStyle={styles.content}
      horizontal
      ref={row}
      showsHorizontalScrollIndicator={false}
      style={[styles.row, style]}
    >
      {brands.map(({ _id, brandName, brandImageUri }) => (
        <Touchable
          accessibilityRole="tab"
          aria-selected={_id === activeId}
          key={_id}
          onPress={() => {
            // Selecting comes first and happens for each entry point. Only the logging depends on
            // where the player came from.
            setActiveId(_id);
            if (enteringComponent === gameScreen)
              BackendApis.recordEventLog(gameScreen, 'GrovioBrandImageClick');
          }}
          style={styles.brand}
        >
          <View style={[styles.tile, _id === activeId && styles.active]}>
            <RemotePicture
              fit="contain"
              style={styles.logo}
              uri={resize(brandImageUri, 140, 140, 'contain')}
            />
          </View>
          <TextAtom
            color={ColorPalette.slate}
            fontWeight="500"
            numberOfLines={2}
            style={styles.name}
            text={brandName}
          />
        </Touchable>
      ))}
    </ScrollView>
  );
}

/**
 * The logo is 70 by 70 but its picture is requested at 140 by 140, which leaves two pixels per
 * point for dense screens.
 */
const styles = StyleSheet.create({
  row: { flexGrow: 0, minHeight: 116, backgroundColor: ColorPalette.white },
  content: { gap: 8, paddingLeft: 16, paddingRight: 28, paddingTop: 12, paddingBottom: 12 },
  brand: { width: tileWidth, gap: 6 },
  tile: {
    height: 80,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: '#EEEFF3',
    backgroundColor: ColorPalette.white,
  },
  active: { borderColor: ColorPalette.priceRed, backgroundColor: ColorPalette.blush },
  logo: { width: 70, height: 70, borderRadius: 8 },
  name: { textAlign: 'center' },
});
