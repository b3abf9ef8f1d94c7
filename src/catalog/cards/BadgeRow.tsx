/*
 * Lays out badges side by side in the order given.
 */
import { StyleSheet, View } from 'react-native';
import { BadgePill } from './BadgePill';
import type { Badge } from './badges';

/**
 * The title serves as the React key, so titles must be unique within a row.
 */
export const BadgeRow = ({ badges }: { badges: readonly Badge[] }) => (
  <View style={styles.row}>
    {badges.map((badge) => (
      <BadgePill key={badge.title} {...badge} />
    ))}
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 4 } });
