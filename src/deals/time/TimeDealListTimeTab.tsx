/*
 * Shows the row above the hourly deals that tells which hour is on sale. Normally it has two tabs,
 * for the current and the next hour, and the parent owns the selected one. In the last hour and
 * outside the opening hours there is no next hour to choose, so a single button with a notice
 * replaces the tabs.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/text/TextAtom';
import { hourText } from './timeDealHours';
import type { TimeDealTab } from './useTimeDealScreenState';

interface Props {
  currentHour: number;
  isInvalidHour: boolean;
  isLastHour: boolean;
  selectedTabType: TimeDealTab;
  onChangeTabType: (tab: TimeDealTab) => void;
}

export function TimeDealListTimeTab({
  currentHour,
  isInvalidHour,
  isLastHour,
  selectedTabType,
  onChangeTabType,
}: Props) {
  // `isLastHour` is checked first for the text, so the closing notice wins if both flags are set.
  // The button has no `onPress` and is drawn as selected.
  if (isInvalidHour || isLastHour)
    return (
      <TimeDealHeaderButton
        selected
        text={
          isLastHour
            ? '11시에 끝나는 오늘의 마지막 타임특가!'
            : '7시에 시작되는 오늘의 첫 타임특가!'
        }
      />
    );
  // `hoursAhead` is the index in the array, so the order matters: 'current' adds 0 and 'next' adds
  // 1. At 11 the labels are '오전 11시' and '오후 12시'.
  return (
    <View accessibilityRole="tablist" style={styles.row}>
      {(['current', 'next'] as const).map((tab, hoursAhead) => (
        <TimeDealHeaderButton
          key={tab}
          onPress={() => onChangeTabType(tab)}
          selected={selectedTabType === tab}
          text={hourText(currentHour + hoursAhead)}
        />
      ))}
    </View>
  );
}

interface ButtonProps {
  text: string;
  onPress?: () => void;
  selected: boolean;
}

const TimeDealHeaderButton = ({ text, onPress, selected }: ButtonProps) => (
  <Touchable
    accessibilityRole="tab"
    activeOpacity={0.9}
    aria-selected={selected}
    hitSlop={{ top: 2, bottom: 2 }}
    onPress={onPress}
    style={styles.button}
  >
    <View style={[styles.underlined, selected && styles.selected]}>
      <TextAtom
        color={selected ? ColorPalette.black : ColorPalette.gray60}
        fontSize={16}
        fontWeight={selected ? 'bold' : 'normal'}
        text={text}
      />
    </View>
  </Touchable>
);

/**
 * `selected` must follow `underlined` in the style array, because its thicker black line overrides
 * the hairline.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  button: {
    flex: 1,
    minHeight: 40,
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: ColorPalette.hairline,
  },
  underlined: {
    flex: 1,
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: ColorPalette.hairline,
  },
  selected: { borderBottomWidth: 2, borderBottomColor: ColorPalette.black },
});
