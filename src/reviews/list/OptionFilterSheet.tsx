/*
 * Shows a sheet with a tab for each option group and, below the tabs, the values of the current
 * group as radio rows. The parent owns the selection: a press builds a new `SelectedOptions`
 * object for `onChange`, and the marks follow the `selectedOptions` prop. Only the current tab is
 * local state. Selections are positions, so the order of `levels` and of their `data` must not
 * change while a selection is held.
 */
import { useState } from 'react';
import { FlatList, ScrollView, StyleSheet, View } from 'react-native';
import { withCommas } from '../../text/withCommas';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { Sheet } from '../../ui/modals/Sheet';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BlackText } from '../../ui/text/BlackText';
import { Heading } from '../../ui/text/Heading';
import { TextAtom } from '../../ui/text/TextAtom';

export interface OptionLevel {
  /**
   * Labels the tab and is also its React key, so it must be unique among the levels.
   */
  optionName: string;
  data: {
    _id: string | number;
    name: string;
    /**
     * The star, the rating and the count are left out when this is missing or `totalRatingCount`
     * is 0.
     */
    starConfig?: { rating: number; totalRatingCount: number };
  }[];
}

/** The keys are indexes of option groups, such as color or size. The values are indexes of the selected options. */
export type SelectedOptions = Record<string, number>;

interface Props {
  levels: readonly OptionLevel[];
  /**
   * Index of the tab that is open at first. Without it, no tab is current and the list of values
   * stays empty until the user presses one.
   */
  startLevel?: number;
  selectedOptions: SelectedOptions;
  /**
   * Receives the complete new selection, not only the change. The reset button sends `{}`, which
   * clears all the groups and not just the current one.
   */
  onChange: (selectedOptions: SelectedOptions) => void;
  title: string;
  visible: boolean;
  onClose: () => void;
}

/** Filters reviews by the purchased product options. */
export function OptionFilterSheet({
  levels,
  startLevel,
  selectedOptions,
  onChange,
  title,
  visible,
  onClose,
}: Props) {
  // Reads `startLevel` on the first render only. A later change of the prop does not move the tab.
  const [level, setLevel] = useState(startLevel);
  // An index outside `levels` gives an empty list too.
  const values = level === undefined ? [] : (levels[level]?.data ?? []);
  const handlePress = (index: number) => {
    // Takes the current group out of the selection. The `!` holds because there are no rows to
    // press while `level` is undefined.
    const { [level!]: previousIndex, ...otherOptions } = selectedOptions;
    // A press on the selected row clears its group. With `{ 0: 2, 1: 4 }` and level 1, row 4 gives
    // `{ 0: 2 }`, and row 3 gives `{ 0: 2, 1: 3 }`.
    onChange(previousIndex === index ? otherOptions : { ...otherOptions, [level!]: index });
  };
  return (
    <Sheet
      hasCloseButton
      hasOwnScroll
      height={320}
      name={title}
      onClose={onClose}
      visible={visible}
    >
      <Heading fontSize={16} style={styles.title} text={title} />
      <View style={styles.levels}>
        <ScrollView accessibilityRole="tablist" horizontal showsHorizontalScrollIndicator={false}>
          {levels.map(({ optionName }, index) => (
            <Touchable
              accessibilityRole="tab"
              aria-selected={index === level}
              key={optionName}
              onPress={() => setLevel(index)}
              style={[styles.level, index === level && styles.current]}
            >
              <BlackText
                fontWeight={index === level ? 'bold' : 'normal'}
                numberOfLines={1}
                text={optionName}
              />
            </Touchable>
          ))}
        </ScrollView>
        <Touchable onPress={() => onChange({})} style={styles.reset}>
          <TextAtom color={ColorPalette.gray60} text="초기화" />
        </Touchable>
      </View>
      <FlatList
        data={values}
        keyExtractor={({ _id }) => String(_id)}
        renderItem={({ item: { name, starConfig }, index }) => {
          // Compares positions, not `_id`. A group without an entry gives `undefined`, so none of
          // its rows is checked.
          const isSelected = selectedOptions[level!] === index;
          return (
            <Touchable
              accessibilityRole="radio"
              aria-checked={isSelected}
              onPress={() => handlePress(index)}
              style={styles.value}
            >
              <BlackText
                fontWeight={isSelected ? 'bold' : 'normal'}
                numberOfLines={1}
                style={styles.name}
                text={name}
              />
              {Boolean(starConfig?.totalRatingCount) && (
                <>
                  <ImageManager size={14} source="StarFull" />
                  <BlackText fontSize={13} fontWeight="bold" text={starConfig!.rating} />
                  <TextAtom
                    color={ColorPalette.gray60}
                    fontSize={13}
                    text={`(${withCommas(starConfig!.totalRatingCount)})`}
                  />
                </>
              )}
              <View style={styles.mark}>
                {isSelected && <ImageManager size={16} source="CheckRed" />}
              </View>
            </Touchable>
          );
        }}
      />
    </Sheet>
  );
}

/**
 * `name` can shrink, so a long name is cut instead of pushing the rating out of the row. `mark`
 * takes the remaining width and keeps the check mark at the right edge.
 */
const styles = StyleSheet.create({
  title: { paddingBottom: 12, textAlign: 'center' },
  levels: {
    flexDirection: 'row',
    paddingHorizontal: 8,
    borderBottomWidth: 1,
    borderColor: ColorPalette.line,
  },
  level: { maxWidth: 230, minHeight: 44, justifyContent: 'center', marginHorizontal: 8 },
  current: { borderBottomWidth: 2, borderColor: ColorPalette.text },
  reset: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 8 },
  value: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 48,
    paddingHorizontal: 16,
  },
  name: { flexShrink: 1 },
  mark: { flex: 1, alignItems: 'flex-end' },
});
