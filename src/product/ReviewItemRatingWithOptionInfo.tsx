import { StyleSheet, View } from 'react-native';
import { RenderRating } from '../reviews/RenderRating';
import { toKoreanTime } from '../text/toKoreanTime';
import { GrayText } from '../ui/text/GrayText';
import { RedText } from '../ui/text/RedText';

interface Props {
  ratingScore: number;
  updatedAt?: string | null;
  sellerDisplayName?: string | null;
  optionsText?: readonly string[] | null;
  nthPurchase?: number | null;
  extraDetails?: readonly { label?: string | null; value?: string | null }[] | null;
}

function detailsText(details: NonNullable<Props['extraDetails']>) {
  const [first, ...otherDetails] = details;
  if (first && !otherDetails.length) return `${first.label} : ${first.value}`;
  return details.map(({ value }) => value).join(' / ');
}

export function ReviewItemRatingWithOptionInfo({
  ratingScore,
  updatedAt,
  sellerDisplayName,
  optionsText,
  nthPurchase,
  extraDetails,
}: Props) {
  const lines = [
    sellerDisplayName && `판매자 : ${sellerDisplayName}`,
    optionsText?.join(', '),
    extraDetails && detailsText(extraDetails),
  ];
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <RenderRating rate={ratingScore} size={18} />
        <GrayText
          dark
          fontSize={12}
          style={styles.date}
          text={updatedAt ? toKoreanTime(updatedAt).format('YYYY-MM-DD') : ''}
        />
        {(nthPurchase ?? 0) > 1 && <RedText fontSize={12} text={`${nthPurchase}번 재구매`} />}
      </View>
      {lines.map((line) => (line ? <GrayText key={line} dark fontSize={12} text={line} /> : null))}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 4 },
  row: { flexDirection: 'row', alignItems: 'center' },
  date: { flex: 1, marginLeft: 6 },
});
