import { StyleSheet, View } from 'react-native';
import { withCommas } from '../../text/withCommas';
import { won } from '../../text/won';
import { GetRatingCount } from '../../ui/GetRatingCount';
import { GrayText } from '../../ui/GrayText';
import { ImageManager } from '../../ui/ImageManager';
import { RedText } from '../../ui/RedText';
import { ratingText } from '../../ui/ratingText';
import { TextAtom } from '../../ui/TextAtom';
import { DealRow, type DealRowProps } from './DealRow';

/** A product below the price that the buyer has chosen: what is saved today, and what it costs afterwards. */
export function PriceSortDealItem(row: DealRowProps) {
  const { minDealTeamPurchasePrice: price = 0, teamPurchasePrice = 0 } = row.item;
  return (
    <DealRow {...row} dealType="timeDeal" most={9999} unit="개">
      <RedText fontSize={16} fontWeight="bold" text={`할인가 ${won(price)}`} />
      {teamPurchasePrice > price ? (
        <>
          <TextAtom
            color="#C9252E"
            fontSize={12}
            style={styles.saving}
            text={`${won(teamPurchasePrice - price)} 할인`}
          />
          <GrayText dark fontSize={12} text={`곧 ${won(teamPurchasePrice)}으로 돌아가요`} />
        </>
      ) : (
        <RatingComponentVer2 {...row} />
      )}
    </DealRow>
  );
}

function RatingComponentVer2({ item }: DealRowProps) {
  const { getRating, getRatingCount } = GetRatingCount(item);
  if (!getRatingCount) return null;
  return (
    <View style={styles.rating}>
      <ImageManager size={12} source="StarFullVer2" />
      <GrayText
        dark
        fontSize={12}
        text={`${ratingText(getRating)} 후기 ${withCommas(getRatingCount)}`}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  saving: {
    alignSelf: 'flex-start',
    paddingHorizontal: 4,
    paddingVertical: 2,
    borderRadius: 4,
    backgroundColor: '#FFF1F0',
  },
  rating: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
