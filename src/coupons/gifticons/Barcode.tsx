/*
 * Draws a value as a Code 128 barcode, turning the widths from encodeCode128 into a single SVG
 * path.
 */
import { StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { ScreenReaderLabel } from '../../ui/text/ScreenReaderLabel';
import { encodeCode128 } from './encodeCode128';

/** White space that scanners need on both sides of the barcode. The unit is the width of the thinnest bar. */
const quietZone = 10;
const maxBarcodeWidth = 300;

interface Props {
  value: string;
  height: number;
  isFaint?: boolean;
}

export function Barcode({ value, height, isFaint = false }: Props) {
  const window = useZumivoWindowDimensions();
  let position = quietZone;
  let bars = '';
  // Even indexes are bars and odd ones are gaps. Widths 2 and 1 draw a bar from 10 to 12, and the
  // next bar starts at 13.
  encodeCode128(value).forEach((width, index) => {
    if (index % 2 === 0) bars += `M${position} 0h${width}v1h-${width}z`;
    position += width;
  });
  // The position already includes the left quiet zone, so only the right one is added. The SVG
  // then stretches these units to its width in pixels.
  const totalUnits = position + quietZone;
  return (
    <ScreenReaderLabel accessibilityRole="image" style={styles.code} text="바코드">
      <Svg
        height={height}
        preserveAspectRatio="none"
        viewBox={`0 0 ${totalUnits} 1`}
        width={Math.min(maxBarcodeWidth, window.width - 48)}
      >
        <Path d={bars} fill={isFaint ? 'rgba(0, 0, 0, 0.2)' : ColorPalette.black} />
      </Svg>
    </ScreenReaderLabel>
  );
}

const styles = StyleSheet.create({ code: { alignItems: 'center' } });
