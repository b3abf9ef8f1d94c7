import { StyleSheet, View } from 'react-native';
import { BlackText } from './BlackText';
import { ColorPalette } from './ColorPalette';
import { Touchable } from './Touchable';
import { WhiteText } from './WhiteText';

interface ScreenMessageProps {
  title: string;
  text: string;
  /** The first one stands out. */
  buttons: { text: string; onPress: () => void }[];
}

/** Stands in place of a screen that has nothing of its own to show. */
export function ScreenMessage({ title, text, buttons }: ScreenMessageProps) {
  return (
    <View style={styles.screen}>
      <BlackText text={title} fontSize={20} fontWeight="bold" style={styles.text} />
      <BlackText
        text={text}
        fontSize={15}
        lineHeight={22}
        color={ColorPalette.gray60}
        style={styles.text}
      />
      <View style={styles.buttons}>
        {buttons.map((button, index) => {
          const Label = index === 0 ? WhiteText : BlackText;
          return (
            <Touchable
              key={button.text}
              style={[styles.button, index === 0 && styles.mainButton]}
              onPress={button.onPress}
            >
              <Label text={button.text} fontSize={16} fontWeight="bold" />
            </Touchable>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    padding: 28,
    backgroundColor: ColorPalette.white,
  },
  text: { textAlign: 'center' },
  buttons: { marginTop: 18, gap: 8 },
  button: {
    minWidth: 180,
    height: 48,
    paddingHorizontal: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
  },
  mainButton: { backgroundColor: ColorPalette.red },
});
