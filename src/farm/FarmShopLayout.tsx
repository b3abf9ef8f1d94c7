import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GrovioPurchaseRewardIndicateButton } from '../missions/GrovioPurchaseRewardIndicateButton';
import { usePreventGrovioAbusing } from '../missions/usePreventGrovioAbusing';
import { entryPointOf } from '../navigation/entryPoint';
import { ItemStore } from '../stores/ItemStore';
import { useSetJourneyBlock } from '../stores/item/useSetJourneyBlock';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { SizedPicture } from '../ui/pictures/SizedPicture';
import { BasicHeader } from '../ui/screens/BasicHeader';

export const farmBannerHeightToWidth = 91 / 359;

interface Props {
  title?: string;
  header?: ReactNode;
  image?: string | null;
  /** Height / width of `image`. */
  ratio?: number;
  /** Shows the reward for browsing or buying. */
  bar?: ReactNode;
  /** Orders from this screen contain this value, which determines their reward. See `useSetJourneyBlock`. */
  journeyBlock?: string;
  /** Whether the game can close the screen. See `usePreventGrovioAbusing`. */
  isGuarded?: boolean;
  isRewarded?: boolean;
  children: ReactNode;
}

/** Layout for product lists of the farming game. */
export function FarmShopLayout({
  title,
  header = <BasicHeader border title={title || '그로비오'} />,
  image,
  ratio = farmBannerHeightToWidth,
  bar,
  journeyBlock,
  isGuarded = false,
  isRewarded = true,
  children,
}: Props) {
  const { width } = useZumivoWindowDimensions();
  usePreventGrovioAbusing(isGuarded);
  const [rewardedBlock] = useState(() =>
    isRewarded && entryPointOf(ItemStore.journeyBlock).service !== 'Grovio'
      ? 'GrovioPurchaseScreen'
      : undefined,
  );
  useSetJourneyBlock(journeyBlock || rewardedBlock);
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
