import { StyleSheet, View } from 'react-native';
import { BundledPicture } from '../../platform/BundledPicture';
import { startPictures } from '../../ui/startPictures';
import type { ArrivalBadgeType } from './badges';

export const arrivalLabels = { BARO_ARRIVE: '바로도착', TODAY_DEPARTURE: '오늘출발' };
const ribbons = {
  BARO_ARRIVE: { source: startPictures.BaroArriveLabel, ground: '#2F6BFF' },
  TODAY_DEPARTURE: { source: startPictures.TodayDepartureRectangle, ground: '#00A86B' },
};

/** Lies across the foot of a product's picture and says how soon it comes. */
export const ArrivalRibbon = ({
  type,
  isClipped,
}: {
  type?: ArrivalBadgeType;
  isClipped?: true;
}) => {
  if (!type) return null;
  const { ground, source } = ribbons[type];
  return (
    <View style={[styles.ribbon, { backgroundColor: ground }, !isClipped && styles.round]}>
      <BundledPicture alt={arrivalLabels[type]} key={type} source={source} style={styles.words} />
    </View>
  );
};

const styles = StyleSheet.create({
  ribbon: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    width: '100%',
    alignItems: 'center',
    overflow: 'hidden',
  },
  // Scaled to a wider card it would lose its words.
  words: { width: 180, height: 25 },
  // Where the box around the picture does not cut off its corners.
  round: { borderBottomLeftRadius: 12, borderBottomRightRadius: 12 },
});
