/*
 * Shows products to buy again as a line of pictures, each of which opens its product page.
 */
import { StyleSheet } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { RemotePicture } from '../platform/RemotePicture';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { resize } from '../ui/pictures/resize';
import { TileLine } from './TileLine';

interface Props {
  /**
   * Just the first picture is used. The title isn't drawn but serves as the accessibility label,
   * since the tile has no text of its own.
   */
  items: readonly { _id: string; title?: string; mainImageUris?: string[] }[];
  /**
   * Goes to the product page twice, as enteringComponent and as isFrom.
   */
  enteringComponent: string;
}

export function RepurchaseTiles({ items, enteringComponent }: Props) {
  // The tiles use push, which adds a new page even if a product page is already open.
  const navigation = useAppNavigation();
  return (
    <TileLine title="다시 구매하세요">
      {items.map(({ _id, title, mainImageUris }) => (
        <Touchable
          accessibilityLabel={title}
          key={_id}
          onPress={() =>
            navigation.push('ProductDetailScreen', {
              itemId: _id,
              enteringComponent,
              isFrom: enteringComponent,
            })
          }
          style={styles.tile}
        >
          <RemotePicture
            fit="contain"
            style={styles.picture}
            uri={resize(mainImageUris?.[0], 184, 184)}
          />
        </Touchable>
      ))}
    </TileLine>
  );
}

/**
 * Pictures are requested at 184, twice the 92 at which they are drawn.
 */
const styles = StyleSheet.create({
  tile: { borderRadius: 12, overflow: 'hidden', backgroundColor: ColorPalette.gray10 },
  picture: { width: 92, height: 92 },
});
