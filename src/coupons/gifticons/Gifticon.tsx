/*
 * Shows a voucher as a card that opens GifticonScreen when pressed. Gifticon owns the navigation
 * and the red frame for urgent vouchers, and passes its handler down to GifticonDefaultContent,
 * which draws the picture, badges and texts. Whether handleOpenModal is given decides the layout:
 * with it, the text area and the info icon are separate press targets; without it, the whole card
 * is one button.
 */
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { GifticonRecord } from '../../net/records/GifticonRecord';
import { RemotePicture } from '../../platform/RemotePicture';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { resize } from '../../ui/pictures/resize';
import { BlackText } from '../../ui/text/BlackText';
import { TextAtom } from '../../ui/text/TextAtom';
import { WhiteText } from '../../ui/text/WhiteText';
import { GifticonBadge } from './GifticonBadge';
import { GifticonInfoIcon } from './GifticonIcons';
import { expressHyphenDateInKorean, showDeadLine, toKorean } from './gifticonText';

interface Props {
  /**
   * The caller decides about urgency; the card doesn't compare hurryUp with the item's leftDay.
   */
  item: GifticonRecord;
  /** Whether the voucher expires within a week. */
  hurryUp?: boolean;
  /** Opens notes about vouchers. */
  handleOpenModal?: () => void;
}

/**
 * With an info button, the outer element gives up its button role, and the text area takes over
 * the same press handler for screen readers.
 */
export function Gifticon({ item, hurryUp = false, handleOpenModal }: Props) {
  const navigation = useAppNavigation();
  // The screen reads hurryUp from the item in its route parameters, so the flag has to be merged
  // in here. Otherwise the badge there would lose its urgent colours.
  const open = () => navigation.navigate('GifticonScreen', { item: { ...item, hurryUp } });
  return (
    <Touchable
      accessibilityRole={handleOpenModal ? 'none' : 'button'}
      onPress={open}
      style={hurryUp && styles.frame}
    >
      {hurryUp && (
        <View style={styles.appeal}>
          <WhiteText fontSize={20} fontWeight="bold" text="마감임박 모바일 쿠폰!" />
          <WhiteText fontSize={16} text="사용 가능 기한이 일주일 이하로 남았어요" />
        </View>
      )}
      <GifticonDefaultContent
        handleOpenModal={handleOpenModal}
        hurryUp={hurryUp}
        item={item}
        open={open}
      />
    </Touchable>
  );
}

/**
 * Receives the open handler instead of navigating itself, so a press on the texts and one on the
 * rest of the card lead to the same place. The texts get a handler only if handleOpenModal exists.
 */
function GifticonDefaultContent({
  item,
  hurryUp,
  handleOpenModal,
  open,
}: Props & { open: () => void }) {
  // A voucher without an expiryDate shows a text saying that it is being prepared in place of the
  // date.
  const { status, leftDay, source, brand, goodsName, goodsImg, expiryDate } = item;
  // Only the picture is faded for these states; the card can still be opened. A voucher with the
  // status PENDING keeps its full colours.
  const isInactive = status === 'INACTIVE' || status === 'USED';
  return (
    <View style={styles.card}>
      <RemotePicture
        fit="contain"
        style={[styles.picture, isInactive && styles.faded]}
        uri={resize(goodsImg, 300)}
      />
      {/* Screen readers can't reach the info button if the whole card is a button. */}
      <Touchable onPress={handleOpenModal && open} style={styles.texts}>
        <View style={styles.badges}>
          <GifticonBadge hurryUp={hurryUp} isTime>
            {showDeadLine(status, leftDay)}
          </GifticonBadge>
          <GifticonBadge source={source}>{toKorean(source)}</GifticonBadge>
        </View>
        <TextAtom color={ColorPalette.lightSlate} fontSize={13} text={brand} />
        <BlackText fontSize={16} lineHeight={22} text={goodsName} />
        <TextAtom
          color={ColorPalette.gray60}
          fontSize={12}
          text={expiryDate ? expressHyphenDateInKorean(expiryDate) : '준비 중...'}
        />
      </Touchable>
      {handleOpenModal && (
        <Touchable
          accessibilityLabel="모바일 쿠폰 유의사항"
          onPress={handleOpenModal}
          style={styles.info}
        >
          <GifticonInfoIcon />
        </Touchable>
      )}
    </View>
  );
}

/**
 * The frame's padding of 2 leaves a thin red border around the white card. The card's radius is
 * smaller by the same 2, so that the corners run parallel.
 */
const styles = StyleSheet.create({
  frame: { borderRadius: 16, padding: 2, backgroundColor: ColorPalette.priceRed },
  appeal: { gap: 4, padding: 16 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: 14,
    backgroundColor: ColorPalette.white,
  },
  picture: { width: '30%', aspectRatio: 1, borderRadius: 8 },
  faded: { opacity: 0.4 },
  texts: { flex: 1, gap: 6 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, paddingRight: 32 },
  info: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
