import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, type TextStyle, View } from 'react-native';
import { useNativeDriver } from '../platform/nativeDriver';
import { prefersReducedMotion } from '../platform/prefersReducedMotion';
import { withCommas } from '../text/withCommas';
import { ScreenReaderLabel } from './ScreenReaderLabel';
import { TextAtom } from './TextAtom';

interface Props {
  animateToNumber?: number;
  /** The line height of this is the height of the row. */
  fontStyle: Omit<TextStyle, 'lineHeight'> & { lineHeight: number };
  /** Milliseconds. */
  animationDuration?: number;
  includeComma?: boolean;
}

const digits = [...'0123456789'];

function Digit({
  digit,
  fontStyle,
  duration,
}: {
  digit: number;
  fontStyle: Props['fontStyle'];
  duration: number;
}) {
  const { lineHeight } = fontStyle;
  const shift = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const toValue = -lineHeight * digit;
    if (prefersReducedMotion()) {
      shift.setValue(toValue);
      return;
    }
    const roll = Animated.timing(shift, {
      toValue,
      duration,
      easing: Easing.elastic(2),
      useNativeDriver,
    });
    roll.start();
    return () => roll.stop();
  }, [shift, digit, lineHeight, duration]);
  return (
    <View style={[styles.window, { height: lineHeight }]}>
      <Animated.View style={{ transform: [{ translateY: shift }] }}>
        {digits.map((each) => (
          <Glyph fontStyle={fontStyle} key={each} text={each} />
        ))}
      </Animated.View>
    </View>
  );
}

const Glyph = ({ text, fontStyle }: { text: string; fontStyle: Props['fontStyle'] }) => (
  <TextAtom {...fontStyle} color={fontStyle.color} style={[fontStyle, styles.glyph]} text={text} />
);

/** A whole number whose digits roll to their new places whenever it changes. */
export function AnimatedNumber({
  animateToNumber = 0,
  fontStyle,
  animationDuration = 1000,
  includeComma = false,
}: Props) {
  const text = includeComma ? withCommas(animateToNumber) : String(animateToNumber);
  return (
    <ScreenReaderLabel style={styles.row} text={text}>
      <View aria-hidden style={styles.row}>
        {[...text].map((glyph, place) => {
          const digit = digits.indexOf(glyph);
          const key = `${place}${digit < 0 ? glyph : ''}`;
          return digit < 0 ? (
            <Glyph fontStyle={fontStyle} key={key} text={glyph} />
          ) : (
            <Digit digit={digit} duration={animationDuration} fontStyle={fontStyle} key={key} />
          );
        })}
      </View>
    </ScreenReaderLabel>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  window: { overflow: 'hidden' },
  glyph: { fontVariant: ['tabular-nums'], textAlign: 'center' },
});
