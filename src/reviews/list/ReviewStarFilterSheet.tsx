/*
 * Shows a panel at the right edge with a row for each score from 5 to 1 and a reset button.
 * `AnimatedModal` supplies the progress of its animation, which moves the panel, and a `close`
 * function, which takes each choice, so a choice also closes the panel. The panel holds no
 * selection itself: the `score` of the parent decides which row is checked.
 */
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { RoundCheckbox } from '../../ui/inputs/RoundCheckbox';
import { AnimatedModal } from '../../ui/modals/AnimatedModal';
import { BlackText } from '../../ui/text/BlackText';
import { Heading } from '../../ui/text/Heading';
import { RenderRating } from '../RenderRating';

interface Props {
  visible: boolean;
  onClose: () => void;
  /** 0 shows all reviews. */
  score: number;
  /**
   * Gets 1 to 5 from a row and 0 from the reset button. It is also called when the user picks the
   * current score again, so the parent must cope with repeats.
   */
  onChange: (score: number) => void;
  /**
   * Also the distance that the panel slides.
   */
  width?: number;
}

export function ReviewStarFilterSheet({ visible, onClose, score, onChange, width = 230 }: Props) {
  // The panel reaches the top of the screen, so its head needs this padding to stay clear of the
  // status bar or a notch.
  const { top } = useSafeAreaInsets();
  return (
    <AnimatedModal name="별점별 후기" onClose={onClose} style={styles.frame} visible={visible}>
      {({ progress, close }) => {
        // Hands `onChange` to `close` as a callback instead of calling it here, so the modal
        // controls when the parent learns of the choice.
        const selectScore = (selectedScore: number) => close(() => onChange(selectedScore));
        // At progress 0 the panel is shifted right by its full width, at 1 it is in place. With
        // the default width of 230, progress 0.5 gives a shift of 115.
        const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [width, 0] });
        return (
          <Animated.View
            style={[styles.panel, { width, paddingTop: top, transform: [{ translateX }] }]}
          >
            <View style={styles.head}>
              <Heading fontSize={16} text="별점별 후기" />
              <Touchable onPress={() => selectScore(0)} style={styles.reset}>
                <BlackText fontSize={13} text="초기화" />
              </Touchable>
            </View>
            {[5, 4, 3, 2, 1].map((stars) => (
              <Touchable
                accessibilityLabel={`${stars}점`}
                accessibilityRole="radio"
                aria-checked={stars === score}
                key={stars}
                onPress={() => selectScore(stars)}
                style={styles.row}
              >
                <BlackText text={`${stars}점`} />
                <RenderRating rate={stars} size={20} />
                <View style={styles.mark}>
                  <RoundCheckbox checked={stars === score} size={20} />
                </View>
              </Touchable>
            ))}
          </Animated.View>
        );
      }}
    </AnimatedModal>
  );
}

/**
 * `frame` puts the panel on the side from which it slides in. `mark` takes the rest of the row and
 * so keeps the checkbox at the right edge.
 */
const styles = StyleSheet.create({
  frame: { alignItems: 'flex-end' },
  panel: { flex: 1, backgroundColor: ColorPalette.white },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 12,
    backgroundColor: ColorPalette.ground,
  },
  reset: { width: 60, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 48,
    paddingHorizontal: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: ColorPalette.line,
  },
  mark: { flex: 1, alignItems: 'flex-end' },
});
