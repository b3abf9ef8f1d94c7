/*
 * Renders the facts, photos, text and seller's reply of one review. The main component combines
 * the record with the user store, while helpers decide which purchase mark, body sizes and text
 * length apply. Truncated texts and replies share one folding wrapper, which passes a line limit
 * to a render function. While the photos of the user's own review are uploading, a spinner covers
 * the facts and the photo strip is left out.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { ItemReview } from '../net/records/ItemReview';
import { AB } from '../stores/experiments/legacyAB';
import { UserStore } from '../stores/UserStore';
import { toKoreanTime } from '../text/toKoreanTime';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { BlackText } from '../ui/text/BlackText';
import { RedText } from '../ui/text/RedText';
import { TextAtom } from '../ui/text/TextAtom';
import { PhotoStrip } from './PhotoStrip';
import { RenderRating } from './RenderRating';

interface Props {
  itemReviewInfo: ItemReview;
  size?: number;
  fontSize?: number;
}

/**
 * The day is the one in Korea: 2024-03-01T20:30:00Z becomes 2024-03-02.
 */
const formatDay = (moment: string) => toKoreanTime(moment).format('YYYY-MM-DD');

/** Fashion categories in which body sizes don't matter. */
const sizelessCategories = [3, 42, 56, 59, 60];
const shoes = 160;

/** Returns `undefined` if the body sizes are incomplete or don't matter for the product. */
export function bodySizeText({ bodySizeInfo, categoryInfo }: ItemReview): string | undefined {
  const { height, weight, footSize } = bodySizeInfo ?? {};
  // All three are needed, even for shoes, where only the foot size is shown. A zero counts as
  // missing.
  if (!height || !weight || !footSize) return undefined;
  // The fallback -1 matches none of the ids below. Without categoryInfo the result is undefined,
  // because largeCategoryId isn't 0 then.
  const { largeCategoryId, mediumCategoryId = -1 } = categoryInfo ?? {};
  // Comes before the check of the large category, so shoes show their size whatever that category
  // is.
  if (mediumCategoryId === shoes) return `발사이즈: ${footSize}mm`;
  if (largeCategoryId !== 0 || sizelessCategories.includes(mediumCategoryId)) return undefined;
  return `${height}cm / ${weight}kg / ${footSize}mm`;
}

/**
 * A count above 1 wins over the other shop. A count of exactly 1 shows no mark, even with
 * otherPlatform set; only a missing or zero count lets that mark appear.
 */
function PurchaseMark({ nthPurchase, otherPlatform }: ItemReview) {
  if (nthPurchase && nthPurchase > 1) {
    return <RedText fontSize={12} text={`${nthPurchase}번 재구매`} />;
  }
  return !nthPurchase && otherPlatform ? (
    <TextAtom color={ColorPalette.gray60} fontSize={12} text="다른 쇼핑몰 구매" />
  ) : null;
}

/** An A/B test decides whether long reviews are truncated. */
function isTextTruncated() {
  // The first toggle with a truthy itemPageEnhance supplies the percentage. If there is none, AB
  // gets undefined.
  const toggle = UserStore.toggles.find(({ itemPageEnhance }) => itemPageEnhance);
  const ratio = toggle?.testPercentage as number | undefined;
  return AB(UserStore.userId, 'itemPageEnhance0207', ratio) === 'b';
}

interface ExpandableProps {
  /** Number of visible lines until the user taps the text. */
  foldedLines: number;
  style?: StyleProp<ViewStyle>;
  /**
   * Receives the line limit while folded, and undefined, meaning no limit, once expanded.
   */
  children: (numberOfLines?: number) => ReactNode;
}

function Expandable({ foldedLines, style, children }: ExpandableProps) {
  // Local state, so a remounted text is folded again.
  const [isFolded, setIsFolded] = useState(true);
  return (
    <Touchable aria-expanded={!isFolded} onPress={() => setIsFolded(!isFolded)} style={style}>
      {children(isFolded ? foldedLines : undefined)}
    </Touchable>
  );
}

/** The content of a review, without the author. */
export const ReviewComponent = observer(function ReviewComponent({
  itemReviewInfo: review,
  size = 18,
  fontSize = 14,
}: Props) {
  const { reviewImageUris: photos = [], optionsText, replyInfo } = review;
  const bodySize = bodySizeText(review);
  // All three must hold, so other users' reviews and the user's other orders keep their photos
  // during an upload.
  const isUploading =
    UserStore.reviewImageIsLoading &&
    review.userId === UserStore.userId &&
    review.orderId === UserStore.nowModifyingOrderId;
  // Serves both cases: Expandable calls it with a limit while folded, and the direct call without
  // an argument shows the whole text.
  const renderText = (numberOfLines?: number) => (
    <BlackText
      fontSize={fontSize}
      lineHeight={18}
      numberOfLines={numberOfLines}
      text={review.text}
    />
  );
  // Body sizes are nested under the options, so a review without optionsText shows none. A reply
  // with deletedAt is hidden.
  return (
    <View style={styles.review}>
      <View style={styles.facts}>
        <View style={styles.firstLine}>
          <RenderRating rate={review.ratingScore} size={size - 1} />
          <TextAtom
            color={ColorPalette.gray60}
            fontSize={fontSize}
            style={styles.date}
            text={review.updatedAt && formatDay(review.updatedAt)}
          />
          <PurchaseMark {...review} />
        </View>
        {review.sellerDisplayName && (
          <TextAtom
            color={ColorPalette.gray60}
            fontSize={fontSize - 1}
            text={`판매자: ${review.sellerDisplayName}`}
          />
        )}
        {optionsText && (
          <>
            <TextAtom
              color={ColorPalette.gray60}
              fontSize={fontSize - 1}
              text={optionsText.join(', ')}
            />
            {bodySize && (
              <TextAtom color={ColorPalette.gray60} fontSize={fontSize - 1} text={bodySize} />
            )}
          </>
        )}
        {isUploading && (
          <View style={styles.uploading}>
            <ActivityIndicator color={ColorPalette.red} size="small" />
          </View>
        )}
      </View>
      {photos.length > 0 && !isUploading && <PhotoStrip photos={photos} size={160} />}
      {review.text !== '' &&
        (isTextTruncated() ? <Expandable foldedLines={4}>{renderText}</Expandable> : renderText())}
      {replyInfo?.reply && !replyInfo.deletedAt && <Reply {...replyInfo} fontSize={fontSize} />}
    </View>
  );
});

interface ReplyProps {
  reply: string;
  repliedAt: string;
  fontSize: number;
}

/**
 * Only the reply text is cut to one line; the heading and day stay visible.
 */
const Reply = ({ reply, repliedAt, fontSize }: ReplyProps) => (
  <Expandable foldedLines={1} style={styles.reply}>
    {(numberOfLines) => (
      <>
        <View style={styles.firstLine}>
          <BlackText fontSize={fontSize} fontWeight="bold" text="판매자 답변  " />
          <TextAtom color={ColorPalette.gray60} fontSize={fontSize} text={formatDay(repliedAt)} />
        </View>
        <BlackText fontSize={fontSize} lineHeight={18} numberOfLines={numberOfLines} text={reply} />
      </>
    )}
  </Expandable>
);

/**
 * The uploading style fills its parent, the facts block, so its translucent white covers that and
 * not the text below.
 */
const styles = StyleSheet.create({
  review: { gap: 10, paddingVertical: 10 },
  facts: { gap: 4 },
  firstLine: { flexDirection: 'row', alignItems: 'center' },
  date: { flex: 1, marginLeft: 6 },
  uploading: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFFAA',
  },
  reply: {
    width: '90%',
    alignSelf: 'center',
    gap: 4,
    padding: 12,
    borderRadius: 8,
    backgroundColor: ColorPalette.ground,
  },
});
