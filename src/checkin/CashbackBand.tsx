/*
 * Draws a pink strip along the bottom edge of its parent with the text “최소 …P 캐시백”; zero, a
 * negative number or NaN fails the comparison and leaves nothing on screen.
 */
import { StyleSheet, View } from 'react-native';
import { withCommas } from '../text/withCommas';
import { TextAtom } from '../ui/text/TextAtom';

const red = '#C9252E';

/** The minimum cash back, shown on the product's image. Hidden if unknown. */
export const CashbackBand = ({ points }: { points: number }) =>
  points > 0 && (
    <View style={styles.band}>
      <TextAtom color={red} fontSize={14} text="최소 " />
      <TextAtom color={red} fontSize={14} fontWeight="bold" text={`${withCommas(points)}P`} />
      <TextAtom color={red} fontSize={14} text="캐시백" />
    </View>
  );

/**
 * The strip is out of the layout flow, so the parent must have a size of its own.
 */
const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 28,
    backgroundColor: '#FFE3E3',
  },
});
