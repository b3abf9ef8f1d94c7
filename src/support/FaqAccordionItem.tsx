/*
 * Shows a question that expands to its answer with an animated height. The answer is laid out at
 * its full size inside a clipping container, its measured height goes into state, and an effect
 * animates the container towards that height or towards zero. The parent decides whether the item
 * is open, so a tap only reports the id.
 */
import { memo, useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import type { ShownFaq } from '../net/endpoints/support';
import { prefersReducedMotion } from '../platform/prefersReducedMotion';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';

/** The height before `onLayout` has measured the answer. */
const estimatedHeight = 150;
/**
 * Added to the measured height, because the answer is measured without any space below it.
 */
const bottomPadding = 20;

interface Props {
  faq: Pick<ShownFaq, '_id' | 'title' | 'contents'>;
  isOpen: boolean;
  onToggle: (_id: string) => void;
}

/**
 * `memo` saves renders only if the parent keeps `faq` and `onToggle` identical between its own
 * renders.
 */
export const FaqAccordionItem = memo(function FaqAccordionItem({ faq, isOpen, onToggle }: Props) {
  const [height, setHeight] = useState(estimatedHeight);
  // Only the value from the first render is kept. An item that mounts open starts at the estimated
  // height instead of growing from zero.
  const animatedHeight = useRef(new Animated.Value(isOpen ? height : 0)).current;
  // Runs after a toggle and also after a new measurement. If an open answer measures 80, `height`
  // becomes 80 + 20 = 100 and the container moves from the estimate of 150 to 100. While closed,
  // the target stays 0 whatever the measurement.
  useEffect(() => {
    const duration = prefersReducedMotion() ? 0 : 300;
    const toValue = isOpen ? height : 0;
    // The native driver can't animate `height`, which is a layout property.
    Animated.timing(animatedHeight, { toValue, duration, useNativeDriver: false }).start();
  }, [isOpen, height, animatedHeight]);
  return (
    <View style={styles.item}>
      <Touchable aria-expanded={isOpen} onPress={() => onToggle(faq._id)} style={styles.question}>
        <BlackText fontSize={15} lineHeight={21} style={styles.text} text={faq.title} />
        <ImageManager size={16} source={isOpen ? 'ThinArrowUp' : 'ThinArrowDown'} />
      </Touchable>
      <Animated.View aria-hidden={!isOpen} style={[styles.clip, { height: animatedHeight }]}>
        <View
          onLayout={({ nativeEvent: { layout } }) =>
            layout.height > 0 && setHeight(layout.height + bottomPadding)
          }
          style={styles.answer}
        >
          <TextAtom color={ColorPalette.gray70} lineHeight={22} text={faq.contents} />
        </View>
      </Animated.View>
    </View>
  );
});

const styles = StyleSheet.create({
  item: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: ColorPalette.line },
  question: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56 },
  text: { flex: 1, paddingVertical: 12 },
  clip: { overflow: 'hidden' },
  // With an absolute position, `onLayout` measures the full height of the answer, even while the answer is hidden.
  answer: { position: 'absolute', top: 0, left: 0, right: 0 },
});
