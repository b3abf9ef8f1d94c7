import { StyleSheet, View } from 'react-native';
import { BundledPicture } from '../../platform/BundledPicture';
import { startPictures } from '../../ui/pictures/startPictures';
import type { ArrivalBadgeType } from './badges';

export const arrivalLabels = { BARO_ARRIVE: '바로도착', TODAY_DEPARTURE: '오늘출발' };
const ribbons = {
  BARO_ARRIVE: { source: startPictures.BaroArriveLabel, ground: '#2F6BFF' },
  TODAY_DEPARTURE: { source: startPictures.TodayDepartureRectangle, ground: '#00A86B' },
};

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
  // A constant size, so that the text in the image isn't cut off.
  words: { width: 180, height: 25 },
  // Rounds the ribbon's lower corners if the image's container doesn't clip them.
  round: { borderBottomLeftRadius: 12, borderBottomRightRadius: 12 },
});
