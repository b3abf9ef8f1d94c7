/*
 * Holds the line icons of the voucher list, notice button and accordion as inline SVG, with fixed
 * sizes and colours.
 */
import Svg, { Circle, Path } from 'react-native-svg';

/**
 * The dot of the "i" is a line only 0.2 long; its round caps make it visible.
 */
export const GifticonInfoIcon = () => (
  <Svg height={24} viewBox="0 0 24 24" width={24}>
    <Circle cx={12} cy={12} fill="none" r={9} stroke="#BCBDC3" strokeWidth={1.6} />
    <Path d="M12 11v5.5M12 7.6v.2" stroke="#BCBDC3" strokeLinecap="round" strokeWidth={2} />
  </Svg>
);

export const GifticonEmptyIcon = () => (
  <Svg height={112} viewBox="0 0 112 112" width={112}>
    <Path
      d="M24 46l32 12 32-12v34L56 94 24 80zM56 58v36M24 46L12 34l32-12 12 12M88 46l12-12-32-12-12 12M24 46l32-12 32 12"
      fill="none"
      stroke="#CBDCEE"
      strokeLinejoin="round"
      strokeWidth={4}
    />
  </Svg>
);

/**
 * Points down when unrotated, which GifticonAccordion uses as its closed state.
 */
export const AccordionChevronIcon = () => (
  <Svg height={17} viewBox="0 0 17 17" width={17}>
    <Path d="M3.5 6l5 5 5-5" fill="none" stroke="#BCBDC3" strokeWidth={1.2} />
  </Svg>
);
