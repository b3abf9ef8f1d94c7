/*
 * Shows recommended queries as buttons that wrap onto further lines, and hands the pressed query
 * to the caller.
 */
import { StyleSheet, View } from 'react-native';
import { getAccessibilityProps } from '../platform/getAccessibilityProps';
import { BasicButton } from '../ui/buttons/BasicButton';
import { ItemScreenTitleText } from '../ui/screens/ItemScreenTitleText';

interface Props {
  /**
   * Each query serves as its button's key, so duplicates would clash. The title stays even if the
   * list is empty.
   */
  queries: readonly string[];
  onPress: (query: string) => void;
  /**
   * Adds accessibility labels counted from 0, the first being "주미보 추천 검색어 0".
   */
  hasNumberedLabels: boolean;
}

export const RecommendedQueries = ({ queries, onPress, hasNumberedLabels }: Props) => (
  <View>
    <ItemScreenTitleText text="주미보 추천 검색어" />
    <View style={styles.chips}>
      {queries.map((query, index) => (
        <BasicButton
          {...(hasNumberedLabels && getAccessibilityProps(`주미보 추천 검색어 ${index}`, query))}
          grayText
          key={query}
          onPress={() => onPress(query)}
          text={query}
        />
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  chips: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 8,
    rowGap: 12,
    paddingHorizontal: 16,
  },
});
