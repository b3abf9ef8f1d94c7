import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { GrovioPurchaseRewardIndicateButton } from '../missions/GrovioPurchaseRewardIndicateButton';
import { usePreventGrovioAbusing } from '../missions/usePreventGrovioAbusing';
import { StoredPicture } from '../platform/StoredPicture';
import { useJourneyBlock } from '../stores/item/useJourneyBlock';
import { BasicHeader } from '../ui/BasicHeader';
import { ColorPalette } from '../ui/ColorPalette';
import { resize } from '../ui/resize';
import { useZumivoWindowDimensions } from '../ui/useZumivoWindowDimensions';

/** Of the wide pictures above the farm's lists. */
export const bannerRatio = 91 / 359;

interface Props {
  title?: string;
  /** In place of the plain title bar. */
  header?: ReactNode;
  image?: string | null;
  /** Height by width. */
  ratio?: number;
  /** Says what browsing or buying earns. */
  bar?: ReactNode;
  /** What is bought from here is credited from this text. Without it the journey stays as it is. */
  journeyBlock?: string;
  /** Closes while the game has a purchase of the user's pending. */
  isGuarded?: boolean;
  /** Whether the game pays for a purchase. */
  isRewarded?: boolean;
  children: ReactNode;
}

/** A shop of the farming game: its pages open it, and write all that it says. */
export function FarmScreen({
  title,
  header = <BasicHeader border title={title || '그로비오'} />,
  image,
  ratio = bannerRatio,
  bar,
  journeyBlock,
  isGuarded = false,
  isRewarded = true,
  children,
}: Props) {
  const { width } = useZumivoWindowDimensions();
  usePreventGrovioAbusing(isGuarded);
  useJourneyBlock(journeyBlock || undefined);
  return (
    <View style={styles.screen}>
      {header}
      {image && (
        <StoredPicture
          style={{ width, height: width * ratio }}
          uri={resize(image, Math.round(width * 2), Math.round(width * 2 * ratio))}
        />
      )}
      {bar}
      {children}
      {isRewarded && <GrovioPurchaseRewardIndicateButton />}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.white } });
