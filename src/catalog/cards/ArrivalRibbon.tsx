import { StyleSheet } from 'react-native';
import { PackagedPicture } from '../../platform/PackagedPicture';
import { startPictures } from '../../ui/startPictures';
import type { ArrivalBadgeType } from './badges';

const pictures = {
  BARO_ARRIVE: { source: startPictures.BaroArriveLabel, alt: '바로도착' },
  TODAY_DEPARTURE: { source: startPictures.TodayDepartureRectangle, alt: '오늘출발' },
};

/** Lies across the foot of a product's picture and says how soon it comes. */
export const ArrivalRibbon = ({
  type,
  isClipped,
}: {
  type?: ArrivalBadgeType;
  isClipped?: true;
}) =>
  type ? (
    <PackagedPicture {...pictures[type]} style={[styles.ribbon, !isClipped && styles.round]} />
  ) : null;

const styles = StyleSheet.create({
  ribbon: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    width: '100%',
    height: 25,
  },
  // Where the box around the picture does not cut off its corners.
  round: { borderBottomLeftRadius: 12, borderBottomRightRadius: 12 },
});
