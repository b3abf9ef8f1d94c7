import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { WhiteText } from '../ui/text/WhiteText';

interface Props {
  /** Shown between the two texts, and highlighted if it is a number. */
  seconds?: ReactNode;
  textBefore?: string;
  textAfter?: string;
  onRetry?: () => void;
}

/** Dark bar with a text about a mission or reward. */
export const MissionBar = ({ textBefore, seconds, textAfter, onRetry }: Props) => (
  <View style={styles.bar}>
    {textBefore && <WhiteText fontSize={15} style={styles.text} text={textBefore} />}
    {typeof seconds === 'number' ? (
      <WhiteText color={missionHighlightColor} fontSize={22} fontWeight="bold" text={seconds} />
    ) : (
      seconds
    )}
    {textAfter && <WhiteText fontSize={15} style={styles.text} text={textAfter} />}
    {onRetry && (
      <Touchable onPress={onRetry} style={styles.retry}>
        <WhiteText color={missionHighlightColor} fontSize={15} fontWeight="bold" text="다시 시도" />
      </Touchable>
    )}
  </View>
);

export const missionHighlightColor = '#FFF1A1';

const styles = StyleSheet.create({
  bar: {
    minHeight: 40,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    paddingVertical: 4,
    backgroundColor: ColorPalette.ink,
  },
  text: { textAlign: 'center' },
  retry: { justifyContent: 'center', minHeight: 44, paddingHorizontal: 12 },
});
