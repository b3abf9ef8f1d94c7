import { StyleSheet, View } from 'react-native';
import { Touchable } from '../ui/buttons/Touchable';
import { ImageManager } from '../ui/pictures/ImageManager';

interface Props {
  name?: string;
  /** From 1 to 5, or 0 if no star is selected. */
  ratingScore: number;
  setRatingScore: (score: number) => void;
  size?: number;
  /** Called with the new score after the user has selected a star. */
  BodySizeWriteScreenParsing?: (score: number) => void;
  /** Whether the rating is read-only. */
  submitted?: boolean;
}

/** Input for a rating of one to five stars. */
export const GetRating = ({
  name = '별점',
  ratingScore,
  setRatingScore,
  size = 32,
  BodySizeWriteScreenParsing,
  submitted = false,
}: Props) => (
  <View accessibilityLabel={name} accessibilityRole="radiogroup" style={styles.row}>
    {[1, 2, 3, 4, 5].map((score) => (
      <Touchable
        accessibilityLabel={`${score}점`}
        accessibilityRole="radio"
        activeOpacity={0.8}
        aria-checked={ratingScore === score}
        disabled={submitted}
        key={score}
        onPress={() => {
          setRatingScore(score);
          BodySizeWriteScreenParsing?.(score);
        }}
        style={styles.star}
      >
        <ImageManager size={size} source={ratingScore >= score ? 'StarFull' : 'StarNone'} />
      </Touchable>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  star: { padding: 2 },
});
