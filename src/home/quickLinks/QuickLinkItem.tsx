/*
 * Draws one quick link: a picture, a one-line label and, if there is news, a badge. Its width and
 * font size follow from the window width and from settings in `UserStore`, so the links get equal
 * widths without knowing each other. A tap is logged first and then passed to `onPress`.
 */
import { observer } from 'mobx-react-lite';
import { Pressable, StyleSheet } from 'react-native';
import { BackendApis } from '../../net/BackendApis';
import { RemotePicture } from '../../platform/RemotePicture';
import { UserStore } from '../../stores/UserStore';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { Badge } from '../../ui/pictures/Badge';
import { ImageManager, type PictureName } from '../../ui/pictures/ImageManager';
import { resize } from '../../ui/pictures/resize';
import { BlackText } from '../../ui/text/BlackText';
import { quickLinkHeight } from '../homeSections';

export interface QuickLinkItemProps {
  /** Shown if there is no `imageLink`. */
  source?: PictureName;
  imageLink?: string;
  text: string;
  onPress?: () => void;
  /** The link shows a badge while there is a notification of this type. */
  notificationType?: string;
  /**
   * Takes precedence over the value and type of a matching notification.
   */
  badge?: string;
  color?: string;
}

const maxPerRow = 6;
const maxFontSize = 18;

export const QuickLinkItem = observer(function QuickLinkItem({
  source,
  imageLink,
  text,
  onPress,
  notificationType,
  badge,
  color,
}: QuickLinkItemProps) {
  // With 13 links, a window 394 wide gives (394 - 16) / 6.3 = 60 per link. The 16 matches the
  // padding of 8 on either side in `QuickLinkTab`.
  const { width } = useZumivoWindowDimensions();
  const { quickLinkCount, quickLinkNotificationInfo, toggles } = UserStore;
  // The links fill two rows, so 7 of them need 4 columns, and 13 are capped at 6. A count of 0
  // still gives 1, which keeps the width's divisor above zero.
  const inRow = Math.max(1, Math.min(maxPerRow, Math.ceil(quickLinkCount / 2)));
  // If not all links fit, shows a part of the next link as a hint to scroll.
  const columns = inRow + (quickLinkCount > 2 * maxPerRow ? 0.3 : 0);
  // The first toggle with a `quicklinkFontSize` decides; without a usable `sizeDivider`, the
  // divider is 30. A width of 390 then gives font size 13, and 600 gives 18 instead of 20.
  const divider = Number(
    toggles.find(({ quicklinkFontSize }) => quicklinkFontSize)?.sizeDivider || 30,
  );
  const notice = quickLinkNotificationInfo.find(({ type }) => type === notificationType);
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => {
        // Logs by label, so a renamed link is logged under its new name.
        BackendApis.updateQuickLinkClickLog(text);
        onPress?.();
      }}
      style={({ pressed }) => [
        styles.link,
        { width: (width - 16) / columns },
        pressed && styles.pressed,
      ]}
    >
      {imageLink ? (
        <RemotePicture style={styles.picture} uri={resize(imageLink)} />
      ) : (
        <ImageManager size={40} source={source} />
      )}
      <BlackText
        color={color}
        fontSize={Math.min(width / divider, maxFontSize)}
        fontWeight="600"
        numberOfLines={1}
        text={text}
      />
      {(notice || badge) && <Badge animation={badge || notice?.value || notice?.type} />}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  link: {
    height: quickLinkHeight,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderRadius: 12,
  },
  pressed: { backgroundColor: ColorPalette.ground },
  picture: { width: 40, height: 40 },
});
