import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GrovioPurchaseRewardIndicateButton } from '../missions/GrovioPurchaseRewardIndicateButton';
import { usePreventGrovioAbusing } from '../missions/usePreventGrovioAbusing';
import { entryPointOf } from '../navigation/entryPoint';
import { ItemStore } from '../stores/ItemStore';
import { useJourneyBlock } from '../stores/item/useJourneyBlock';
import { BasicHeader } from '../ui/BasicHeader';
import { ColorPalette } from '../ui/ColorPalette';
import { SizedPicture } from '../ui/SizedPicture';
import { useZumivoWindowDimensions } from '../ui/useZumivoWindowDimensions';

/** Height by width of the banners above the farm's lists. */
export const farmBannerRatio = 91 / 359;

interface Props {
  title?: string;
  header?: ReactNode;
  image?: string | null;
  /** Height by width of `image`. */
  ratio?: number;
  /** Tells the user what browsing or buying earns. */
  bar?: ReactNode;
  /** Label to which purchases from this screen are credited. */
  journeyBlock?: string;
  /** Closes the screen when the game requires it: see `usePreventGrovioAbusing`. */
  isGuarded?: boolean;
  /** Whether the game rewards purchases. */
  isRewarded?: boolean;
  children: ReactNode;
}

/** Layout of the farming game's shops. The game's pages open them and supply most texts. */
export function FarmShopLayout({
  title,
  header = <BasicHeader border title={title || '그로비오'} />,
  image,
  ratio = farmBannerRatio,
  bar,
  journeyBlock,
  isGuarded = false,
  isRewarded = true,
  children,
}: Props) {
  const { width } = useZumivoWindowDimensions();
  usePreventGrovioAbusing(isGuarded);
  // The screen promises a reward: credit purchases to the game even if its page passed no label.
  const [usualBlock] = useState(() =>
    isRewarded && entryPointOf(ItemStore.journeyBlock).service !== 'Grovio'
      ? 'GrovioPurchaseScreen'
      : undefined,
  );
  useJourneyBlock(journeyBlock || usualBlock);
  return (
    <View style={styles.screen}>
      {header}
      {image && <SizedPicture height={width * ratio} uri={image} width={width} />}
      {bar}
      {children}
      {isRewarded && <GrovioPurchaseRewardIndicateButton />}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.white } });
