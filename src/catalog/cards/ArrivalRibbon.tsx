import { StyleSheet } from 'react-native';
import { ImageManager } from '../../ui/ImageManager';
import type { ArrivalBadgeType } from './badges';

const pictures: Record<ArrivalBadgeType, string> = {
  BARO_ARRIVE: 'BaroArriveLabel',
  TODAY_DEPARTURE: 'TodayDepartureRectangle',
};

/** Lies across the foot of a product's picture and says how soon it comes. */
export const ArrivalRibbon = ({ type }: { type?: ArrivalBadgeType }) =>
  type ? <ImageManager source={pictures[type]} style={styles.ribbon} /> : null;

const styles = StyleSheet.create({
  ribbon: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    width: '100%',
    height: 25,
    borderBottomLeftRadius: 12,
    borderBottomRightRadius: 12,
  },
});
