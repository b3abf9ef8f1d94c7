/*
 * Draws a titled line of brand deals, each a touchable tile with a picture in a grey box and the
 * name below it. The tiles hold no state: a press calls the deal's own onPress.
 */
import { StyleSheet, View } from 'react-native';
import { getAccessibilityProps } from '../platform/getAccessibilityProps';
import { RemotePicture } from '../platform/RemotePicture';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { resize } from '../ui/pictures/resize';
import { TextAtom } from '../ui/text/TextAtom';
import { TileLine } from './TileLine';

export interface BrandDeal {
  /**
   * Has to be unique among the deals, because React tells the tiles apart by it.
   */
  key: string;
  /**
   * A missing name leaves an empty text below the picture.
   */
  name?: string | null;
  imageUri?: string | null;
  onPress: () => void;
}

interface Props {
  deals: readonly BrandDeal[];
  /**
   * Numbers the accessibility labels from 0, so the first tile is "브랜드 특가 0". If false, the spread
   * adds no props.
   */
  hasNumberedLabels: boolean;
}

export const BrandDealTiles = ({ deals, hasNumberedLabels }: Props) => (
  <TileLine title="브랜드 특가">
    {deals.map(({ key, name, imageUri, onPress }, index) => (
      <Touchable
        {...(hasNumberedLabels && getAccessibilityProps(`브랜드 특가 ${index}`, name ?? ''))}
        key={key}
        onPress={onPress}
        style={styles.tile}
      >
        <View style={styles.box}>
          <RemotePicture
            fit="contain"
            style={styles.picture}
            uri={resize(imageUri, 100, 100, 'contain')}
          />
        </View>
        <TextAtom
          color={ColorPalette.gray60}
          fontWeight="500"
          numberOfLines={1}
          style={styles.name}
          text={name ?? ''}
        />
      </Touchable>
    ))}
  </TileLine>
);

/**
 * The picture is requested at 100 by 100, twice the size at which it is drawn.
 */
const styles = StyleSheet.create({
  tile: { width: 92, gap: 8 },
  box: {
    height: 80,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: ColorPalette.gray10,
  },
  picture: { width: 50, height: 50, borderRadius: 8 },
  name: { textAlign: 'center' },
});
