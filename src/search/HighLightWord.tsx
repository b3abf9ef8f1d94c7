import { StyleSheet } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { Text } from '../ui/text/Text';

interface Props {
  /** The suggested query. */
  word: string;
  /** The text typed so far. */
  target: string;
}

/** The part that the user hasn't typed is bold. */
export function HighLightWord({ word, target }: Props) {
  const start = word.indexOf(target);
  const end = start + target.length;
  return (
    <Text numberOfLines={1} style={styles.word}>
      {start < 0 ? (
        <Text style={styles.added}>{word}</Text>
      ) : (
        <>
          <Text style={styles.added}>{word.slice(0, start)}</Text>
          {target}
          <Text style={styles.added}>{word.slice(end)}</Text>
        </>
      )}
    </Text>
  );
}

const styles = StyleSheet.create({
  word: { flex: 1, fontSize: 15, lineHeight: 20, color: ColorPalette.text },
  added: { fontWeight: 'bold' },
});
