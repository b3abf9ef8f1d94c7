/*
 * Draws a touchable card that compares the user's product with a cheaper one that stays unnamed,
 * and puts the discount in a round badge between the two. Most measurements are multiplied by the
 * ratio of the window width to the design width. The card keeps no state: the caller supplies the
 * data and handles the tap.
 */
import { StyleSheet, View } from 'react-native';
import { discountRateText } from '../../catalog/price/priceLabel';
import { RemotePicture } from '../../platform/RemotePicture';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { resize } from '../../ui/pictures/resize';
import { Text } from '../../ui/text/Text';
import { TextAtom } from '../../ui/text/TextAtom';

interface Props {
  data: {
    /**
     * Followed by a line break and the fixed headline, so an empty title leaves the first line
     * blank.
     */
    title: string;
    recentProduct: { image: string; title: string };
    /** In percent. */
    discountRate: number;
  };
  onPress: () => void;
}

/**
 * The card and its tip share this color and `ground`. With different colors, the tip would look
 * like a separate square instead of a part of the outline.
 */
const blue = '#3662FF';
const ground = '#EEF3FF';
const pink = '#FF4F8B';
/**
 * The window width at which the numbers below apply unchanged.
 */
const designWidth = 375;

export function CheaperAlternativeCard({ data, onPress }: Props) {
  const { width } = useZumivoWindowDimensions();
  // A window of 750 gives a scale of 2, so text of size 14 is drawn at 28.
  const scale = width / designWidth;
  // The badge grows with the window but stops at 70: it measures 64 in a window of 375, and 70
  // instead of 128 in a window of 750.
  const disc = Math.min(64 * scale, 70);
  // The picture and the question mark use the same square, so the texts of both rows start at the
  // same position. The height follows from the width through `aspectRatio`.
  const square = { width: '15%', aspectRatio: 1, borderRadius: 8 * scale } as const;
  // `as const` keeps the literal types. A value widened to `string` wouldn't fit `flexDirection`.
  const row = { flexDirection: 'row', alignItems: 'center', gap: 10 * scale } as const;
  // Called as a function, not rendered as a component. A component defined here would have a new
  // type in each render, and React would mount the texts again.
  const renderTexts = (name: string, color: string, text: string) => (
    <View style={styles.words}>
      <TextAtom color={color} fontSize={13 * scale} fontWeight="bold" text={name} />
      <TextAtom
        color={ColorPalette.gray60}
        fontSize={14 * scale}
        fontWeight="bold"
        numberOfLines={2}
        text={text}
      />
    </View>
  );
  // The badge is positioned absolutely in the divider, so it takes no space between the rows. Its
  // `top` of minus half its height centers it on the line: a badge of 64 starts 32 above it.
  return (
    <Touchable
      activeOpacity={0.8}
      onPress={onPress}
      style={[
        styles.card,
        {
          marginHorizontal: 16 * scale,
          marginBottom: 12 * scale,
          padding: 14 * scale,
          borderRadius: 16 * scale,
        },
      ]}
    >
      <View style={styles.tip} />
      <Text style={[styles.head, { fontSize: 14 * scale, lineHeight: 20 * scale }]}>
        {data.title}
        {'\n'}
        <Text style={styles.blue}>품질은 동일한데 더 싼 상품</Text>을 찾았어요!
      </Text>
      <View
        style={[
          styles.box,
          { marginTop: 12 * scale, padding: 12 * scale, borderRadius: 12 * scale },
        ]}
      >
        <View style={row}>
          <RemotePicture style={square} uri={resize(data.recentProduct.image, 180)} />
          {renderTexts('내 상품', ColorPalette.text, data.recentProduct.title)}
        </View>
        <View style={[styles.divider, { marginVertical: 10 * scale }]}>
          <View
            style={[
              styles.disc,
              { width: disc, height: disc, top: -disc / 2, borderRadius: disc / 2 },
            ]}
          >
            <TextAtom
              color="white"
              fontSize={18 * scale}
              fontWeight="bold"
              text={discountRateText(data.discountRate)}
            />
            <TextAtom color="white" fontSize={13 * scale} text="저렴" />
          </View>
        </View>
        <View style={row}>
          <View style={[styles.question, square]}>
            <TextAtom
              color={ColorPalette.gray60}
              fontSize={32 * scale}
              fontWeight="bold"
              text="?"
            />
          </View>
          {renderTexts('더 싼 상품', pink, '어떤 상품인지 직접 확인해보세요!')}
        </View>
      </View>
    </Touchable>
  );
}

/**
 * These styles don't depend on the window width; scaled values are added inline. The tip has
 * borders only at the top and left, which meet in an upward point after the rotation, and its
 * background covers the card's border beneath it.
 */
const styles = StyleSheet.create({
  card: { borderWidth: 1, borderColor: blue, backgroundColor: ground },
  // A rotated square that points at the section above.
  tip: {
    position: 'absolute',
    top: -8,
    left: '5%',
    width: 14,
    height: 14,
    borderTopWidth: 1,
    borderLeftWidth: 1,
    borderColor: blue,
    backgroundColor: ground,
    transform: [{ rotate: '45deg' }],
  },
  head: { color: ColorPalette.text, fontWeight: 'bold' },
  blue: { color: blue },
  box: { backgroundColor: 'white' },
  // The discount badge (`disc`) overlaps both products. `zIndex` keeps it in front of the second one.
  divider: { zIndex: 1, height: 1, backgroundColor: ColorPalette.gray20 },
  disc: {
    position: 'absolute',
    right: '-5%',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: pink,
    boxShadow: '0 2px 6px #00000033',
  },
  question: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: ColorPalette.gray20,
  },
  // Leaves room for the discount badge.
  words: { flex: 1, gap: 4, paddingRight: 56 },
});
