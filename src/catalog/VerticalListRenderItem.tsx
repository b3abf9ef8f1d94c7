import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface Props {
  children: ReactNode;
  numColumns: number;
  gapX?: number;
  paddingHorizontal?: number;
  paddingVertical?: number;
}

/** A row of a grid. An incomplete row contains empty cells, so that all cells have the same width. */
export function VerticalListRenderItem({
  children,
  numColumns,
  gapX = 0,
  paddingHorizontal = 0,
  paddingVertical = 0,
}: Props) {
  const cells = Children.toArray(children);
  return (
    <View style={[styles.row, { paddingHorizontal, paddingVertical }]}>
      {Array.from({ length: Math.max(numColumns, cells.length) }, (_, column) => (
        <View
          key={column}
          style={[styles.cell, { marginRight: column + 1 < numColumns ? gapX : 0 }]}
        >
          {cells[column]}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' }, cell: { flex: 1 } });
