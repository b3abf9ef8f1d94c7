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

/** Of the wide pictures above the farm's lists. */
export const farmBannerRatio = 91 / 359;

interface Props {
  title?: string;
  /** In place of the plain title bar. */
  header?: ReactNode;
  image?: string | null;
  /** Height by width. */
  ratio?: number;
  /** Says what browsing or buying earns. */
  bar?: ReactNode;
  /** What is bought from here is credited from this text. */
  journeyBlock?: string;
  /** Closes while the game has a purchase of the user's pending. */
  isGuarded?: boolean;
  /** Whether the game pays for a purchase. */
  isRewarded?: boolean;
  children: ReactNode;
}

/** A shop of the farming game: its pages open it, and write all that it says. */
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
  // What the list promises is earned, also if nobody has named it.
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
