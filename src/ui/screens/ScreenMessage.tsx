/*
 * Shows a centered title and text with up to two buttons, one to retry and one to go back, and
 * announces the message. Each button appears only if it can do something: the first needs
 * `onRetry`, the second a screen to return to.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { ColorPalette } from '../ColorPalette';
import { useAnnounceStatus } from '../hooks/useAnnounceStatus';
import { BlackText } from '../text/BlackText';
import { Heading } from '../text/Heading';
import { WhiteText } from '../text/WhiteText';

interface ScreenMessageProps {
  title: string;
  text: string;
  onRetry?: () => void;
  /**
   * Has no effect without `onRetry`.
   */
  retryText?: string;
}

/** Replaces a screen that has nothing to show, for example after an error. */
export function ScreenMessage({
  title,
  text,
  onRetry,
  retryText = '다시 시도',
}: ScreenMessageProps) {
  const navigation = useNavigation();
  // Starts as `false`, so the back button is missing from the first render and appears after the
  // effect has run.
  const [canGoBack, setCanGoBack] = useState(false);
  useEffect(() => {
    // During the first render, `canGoBack` would still describe the previous screen.
    setCanGoBack(navigation.canGoBack());
  }, [navigation]);

  // Joins both texts into one announcement, for example "Error. Try later" for the title "Error"
  // and the text "Try later".
  useAnnounceStatus(`${title}. ${text}`);

  return (
    <View style={styles.screen}>
      <Heading text={title} fontSize={20} style={styles.text} />
      <BlackText
        text={text}
        fontSize={15}
        lineHeight={22}
        color={ColorPalette.gray60}
        style={styles.text}
      />
      <View style={styles.buttons}>
        {onRetry && (
          <Touchable style={[styles.button, styles.mainButton]} onPress={onRetry}>
            <WhiteText text={retryText} fontSize={16} fontWeight="bold" />
          </Touchable>
        )}
        {canGoBack && (
          <Touchable style={styles.button} onPress={() => navigation.goBack()}>
            <BlackText text="돌아가기" fontSize={16} fontWeight="bold" />
          </Touchable>
        )}
      </View>
    </View>
  );
}

/**
 * `mainButton` comes after `button` in the style array, so its red replaces the gray background.
 * The buttons start 28 below the text: the `gap` of 10 plus their own margin of 18.
 */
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
    minHeight: 48,
    paddingHorizontal: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: ColorPalette.gray10,
  },
  mainButton: { backgroundColor: ColorPalette.red },
});
