import { Fragment } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { ColorPalette } from '../ColorPalette';
import type { TextAtomProps } from '../text/TextAtom';
import { WhiteText } from '../text/WhiteText';
import { type CountdownOptions, Timer as useTimer } from './TimerHook';

/** Each flag selects a design. If several flags are set, the first in this order wins. */
type DesignFlag =
  | 'isTagDesigned'
  | 'isSmallBoxDesigned'
  | 'isLargeBoxDesigned'
  | 'isNonBoxDesigned'
  | 'isBoxDesigned';

interface Props
  extends Partial<Record<DesignFlag, boolean>>,
    Pick<
      CountdownOptions,
      'timeStamp' | 'timerMinutes' | 'interval' | 'onTimeEnd' | 'isEventDeal' | 'onlySeconds'
    > {
  fontSize?: number;
  fontWeight?: TextAtomProps['fontWeight'];
  color?: string;
  backgroundColor?: string;
  /** Rounded corners for `isBoxDesigned`. */
  isRounded?: boolean;
  /** Makes the text transparent, but keeps its space. Has no effect if a `DesignFlag` is set. */
  isInvisible?: boolean;
}

export function WhiteTextTimer({
  isTagDesigned,
  isSmallBoxDesigned,
  isLargeBoxDesigned,
  isNonBoxDesigned,
  isBoxDesigned,
  fontSize = 14,
  fontWeight,
  color = ColorPalette.white,
  backgroundColor = ColorPalette.ink,
  isRounded = false,
  isInvisible = false,
  ...options
}: Props) {
  const { formattedTime } = useTimer(options);
  const renderText = (text: string, textColor = color, textSize = fontSize) => (
    <WhiteText
      color={textColor}
      fontSize={textSize}
      fontWeight={fontWeight}
      style={styles.figures}
      text={text}
    />
  );

  if (isTagDesigned) {
    return <View style={[styles.tag, { backgroundColor }]}>{renderText(formattedTime)}</View>;
  }

  const renderBoxes = (box: ViewStyle, separatorColor: string) => (
    <View style={styles.row}>
      {formattedTime.split(':').map((part, index) => (
        <Fragment key={index}>
          <View style={box}>{renderText(part)}</View>
          {index < 2 && renderText(':', separatorColor, fontSize + 4)}
        </Fragment>
      ))}
    </View>
  );
  if (isSmallBoxDesigned)
    return renderBoxes({ ...styles.smallBox, backgroundColor }, backgroundColor);
  if (isLargeBoxDesigned)
    return renderBoxes({ ...styles.largeBox, backgroundColor }, backgroundColor);
  if (isNonBoxDesigned) return renderBoxes(styles.smallBox, color);

  if (!isBoxDesigned) return renderText(formattedTime, isInvisible ? '#FFFFFF00' : color);

  return (
    <View style={styles.row}>
      {[...formattedTime].map((character, index) =>
        character === ':' ? (
          <Fragment key={index}>{renderText(character, backgroundColor)}</Fragment>
        ) : (
          <View
            key={index}
            style={[styles.characterBox, { backgroundColor, borderRadius: isRounded ? 10 : 0 }]}
          >
            {renderText(character)}
          </View>
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  figures: { fontVariant: ['tabular-nums'] },
  row: { flexDirection: 'row', alignItems: 'center' },
  tag: {
    alignSelf: 'flex-start',
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: 4,
  },
  smallBox: { marginHorizontal: 3, paddingHorizontal: 4, paddingVertical: 2, borderRadius: 4 },
  largeBox: { marginHorizontal: 4, paddingHorizontal: 10, paddingVertical: 8 },
  characterBox: {
    marginHorizontal: 2,
    paddingHorizontal: 6,
    paddingVertical: 6,
    boxShadow: '0px 2px 4px rgba(0, 0, 0, 0.25)',
  },
});
