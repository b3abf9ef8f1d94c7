import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ReasonNode } from '../../stores/order/buildReasonTree';
import { Touchable } from '../buttons/Touchable';
import { ColorPalette } from '../ColorPalette';
import { TextAtom } from '../text/TextAtom';
import { RoundCheckbox } from './RoundCheckbox';

interface RowProps {
  text: string;
  isSelected: boolean;
  onPress: () => void;
  /** 0 for a main reason, 1 for the reasons below it, and so on. */
  depth?: number;
  disabled?: boolean;
  notice?: string;
}

export const ReasonRow = ({
  text,
  isSelected,
  onPress,
  depth = 0,
  disabled = false,
  notice,
}: RowProps) => (
  <Touchable
    accessibilityRole="radio"
    aria-checked={isSelected}
    aria-disabled={disabled}
    disabled={disabled}
    onPress={onPress}
    style={[styles.row, { paddingLeft: depth * 24 }]}
  >
    <RoundCheckbox checked={isSelected} size={depth ? 16 : 20} />
    <View style={styles.rowTexts}>
      <TextAtom
        color={disabled ? ColorPalette.gray50 : ColorPalette.text}
        fontSize={depth ? 14 : 15}
        lineHeight={20}
        text={
          disabled
            ? `${text} (발생하는 반품 비용이 결제 금액보다 높아지므로 선택이 불가합니다.)`
            : text
        }
      />
      {notice && (
        <TextAtom
          color={ColorPalette.priceRed}
          fontSize={12}
          fontWeight="bold"
          lineHeight={17}
          text={`* ${notice}`}
        />
      )}
    </View>
  </Touchable>
);

interface Props {
  reasons: readonly ReasonNode[];
  /** The selected reason of each level. The main reason comes first. */
  selected: readonly ReasonNode[];
  onSelect: (selected: ReasonNode[]) => void;
  isDisabled?: (reason: ReasonNode) => boolean;
  depth?: number;
}

/** Reasons to choose from. The reasons of the next level appear below the selected reason. */
export function ReasonRows({ reasons, depth = 0, ...selectionProps }: Props) {
  const { selected, onSelect, isDisabled } = selectionProps;
  return reasons.map((reason, index) => {
    const isSelected = selected[depth] === reason;
    return (
      <Fragment key={`${reason.name} ${index}`}>
        <ReasonRow
          depth={depth}
          disabled={!depth && isDisabled?.(reason)}
          isSelected={isSelected}
          notice={isSelected ? reason.notice : undefined}
          onPress={() => onSelect([...selected.slice(0, depth), reason])}
          text={reason.name}
        />
        {isSelected && (
          <ReasonRows {...selectionProps} depth={depth + 1} reasons={reason.reasons} />
        )}
      </Fragment>
    );
  });
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 44 },
  rowTexts: { flex: 1, gap: 2, paddingVertical: 6 },
});
