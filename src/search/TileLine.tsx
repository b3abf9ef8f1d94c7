/*
 * Shows a title above a row of tiles that scrolls sideways.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ItemScreenTitleText } from '../ui/screens/ItemScreenTitleText';

interface Props {
  title: string;
  children: ReactNode;
}

/**
 * With `handled`, a tile receives the first tap while the keyboard is open. By default that tap
 * would only close the keyboard.
 */
export const TileLine = ({ title, children }: Props) => (
  <View>
    <ItemScreenTitleText text={title} />
    <ScrollView
      contentContainerStyle={styles.tiles}
      horizontal
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
    >
      {children}
    </ScrollView>
  </View>
);

const styles = StyleSheet.create({ tiles: { gap: 8, paddingLeft: 16, paddingRight: 20 } });
