import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, type TextStyle, View } from 'react-native';
import { useNativeDriver } from '../../platform/nativeDriver';
import { prefersReducedMotion } from '../../platform/prefersReducedMotion';
import { withCommas } from '../../text/withCommas';
import { ScreenReaderLabel } from './ScreenReaderLabel';
import { TextAtom } from './TextAtom';

interface Props {
  animateToNumber?: number;
  /** `lineHeight` is also the height of the row. */
  fontStyle: Omit<TextStyle, 'lineHeight'> & { lineHeight: number };
  /** In milliseconds. */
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
  const offsetY = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const toValue = -lineHeight * digit;
    if (prefersReducedMotion()) {
      offsetY.setValue(toValue);
      return;
    }
    const animation = Animated.timing(offsetY, {
      toValue,
      duration,
      easing: Easing.elastic(2),
      useNativeDriver,
    });
    animation.start();
    return () => animation.stop();
  }, [offsetY, digit, lineHeight, duration]);
  return (
    <View style={[styles.window, { height: lineHeight }]}>
      <Animated.View style={{ transform: [{ translateY: offsetY }] }}>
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
        {[...text].map((character, index) => {
          const digit = digits.indexOf(character);
          const key = `${index}${digit < 0 ? character : ''}`;
          return digit < 0 ? (
            <Glyph fontStyle={fontStyle} key={key} text={character} />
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
