/*
 * Renders a row of three buttons, two that open ad network debuggers and one that prepares and
 * shows a test ad. Each entry pairs its label with the SDK it needs, and the press handler checks
 * that SDK before it runs the action.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AdMobAdManager } from '../ads/AdMobAdManager';
import { adMediation } from '../platform/adMediation';
import { reportFailure } from '../platform/crashReporter';
import { alert } from '../platform/dialogs';
import { googleAds } from '../platform/googleAds';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { TextAtom } from '../ui/text/TextAtom';

const test = { product: 'TEST', placement: 'TEST_MISSION_REWARD' };

/** Debuggers of the ad networks and a test ad, for staff only. Almost invisible on purpose. */
export function AdDebugTools() {
  const [isPrepared, setIsPrepared] = useState(false);
  // The label is also the React key, so it has to be unique. The second element is only tested for
  // being there: without it a press shows a dialog instead of running the action.
  const tools: [text: string, sdk: unknown, onPress: () => unknown][] = [
    [
      '광고 디버거',
      adMediation,
      () => {
        adMediation?.AppLovinMAX.setCreativeDebuggerEnabled(true);
        adMediation?.AppLovinMAX.showMediationDebugger();
      },
    ],
    [
      '애드몹 디버거',
      googleAds,
      () => googleAds?.MobileAds().openAdInspector().catch(reportFailure),
    ],
    [
      '애드몹 광고',
      googleAds,
      () => {
        // The button works in two steps: the first press prepares the ad, and further presses show
        // it. Both use the same product and placement.
        if (isPrepared) return AdMobAdManager.showAd({ adType: 'rewarded', ...test });
        setIsPrepared(true);
        return AdMobAdManager.prepareAd(test);
      },
    ],
  ];
  // The SDK is checked on press and not on render, so all three labels appear even on a device
  // without the SDKs.
  return (
    <View style={styles.strip}>
      {tools.map(([text, sdk, onPress]) => (
        <Touchable
          key={text}
          onPress={() => (sdk ? onPress() : alert('', '이 기기에는 광고 SDK가 없어요.'))}
          style={styles.tool}
        >
          <TextAtom color={ColorPalette.line} text={text} />
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', height: 56, backgroundColor: ColorPalette.ground },
  tool: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
