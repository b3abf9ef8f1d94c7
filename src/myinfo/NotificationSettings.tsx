/*
 * Renders the notification switches from a table of rows and saves a change through the row's own
 * `UserStore` function. A press goes to `toggleRow`, which treats three kinds of rows specially:
 * push also applies the settings on the device, the pedometer also stops the step counter, and a
 * marketing consent ends with a legal notice. `marketingRequests` lives outside the component, so
 * both consents share it and it outlasts the screen.
 */
import { observer } from 'mobx-react-lite';
import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ServiceResponse } from '../net/service';
import { reportMessage } from '../platform/crashReporter';
import { ModalStore } from '../stores/ModalStore';
import { StepCounterModule } from '../stores/StepCounterModule';
import { UserStore } from '../stores/UserStore';
import { ColorPalette } from '../ui/ColorPalette';
import { SwitchRow } from '../ui/inputs/SwitchRow';
import { marketingConsentResultNotice } from '../ui/modals/marketingConsentResultNotice';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { ScreenScrollView } from '../ui/screens/ScreenScrollView';
import { TextAtom } from '../ui/text/TextAtom';
import { FloatingButtonSwitchRow } from './FloatingButtonSwitchRow';
import {
  isNotificationSettingOn,
  type NotificationSettingName,
  toggleNotificationSetting,
} from './toggleNotificationSetting';

/**
 * Describes one switch. `settingName` selects the value that the switch shows and is also the
 * React key, so it must be unique within a section.
 */
interface Row {
  text: string;
  settingName: NotificationSettingName;
  saveSetting: (isOn: boolean) => Promise<ServiceResponse | undefined>;
}

/**
 * This row, `pedometer` and the `marketing` rows have names because `toggleRow` compares objects
 * by identity. A copy with the same fields would be saved like an ordinary row.
 */
const push: Row = {
  text: '앱 푸시 알림 받기',
  settingName: 'receivingPushNotification',
  saveSetting: UserStore.setPushNotificationSettings,
};
const pedometer: Row = {
  text: '주미보 만보기',
  settingName: 'pemziIsRunning',
  saveSetting: UserStore.setPemziIsRunning,
};
const marketing: Row[] = [
  {
    text: '마케팅, 광고성 정보 알림 수신 동의',
    settingName: 'receivingAdsNotification',
    saveSetting: UserStore.setAdsNotificationSettings,
  },
  {
    text: '오후 9시 이후 푸시 수신 동의',
    settingName: 'receivingNightNotification',
    saveSetting: UserStore.setNightNotificationSettings,
  },
];

/**
 * The order here is the order on the screen. The named rows are inserted as the same objects,
 * which the comparisons in `toggleRow` depend on.
 */
const sections: [title: string, rows: Row[]][] = [
  [
    '기본 알림',
    [
      push,
      {
        text: '앱 내에서 구매 알림 받기',
        settingName: 'receivingPurchaseToast',
        saveSetting: UserStore.setPurchaseToastSettings,
      },
      {
        text: '팔로우 판매자 알림 받기',
        settingName: 'receivingFollowAlarmNotification',
        saveSetting: UserStore.setFollowAlarmNotificationSettings,
      },
    ],
  ],
  ['마케팅 알림', marketing],
  [
    '연락처 알림',
    [
      {
        text: 'SMS 알림 받기',
        settingName: 'receivingSmsNotification',
        saveSetting: UserStore.setSmsNotificationSettings,
      },
      {
        text: '이메일 알림 받기',
        settingName: 'receivingEmailNotification',
        saveSetting: UserStore.setEmailNotificationSettings,
      },
    ],
  ],
  [
    '서비스별 알림',
    [
      {
        text: '그로비오 푸시 받기',
        settingName: 'receivingGrovioNotification',
        saveSetting: UserStore.setGrovioNotificationSettings,
      },
      pedometer,
    ],
  ],
];

/**
 * Reads `userInfo` at the time of the call, so a call made after a change or a failed save passes
 * on the values that the store holds then.
 */
const applyUserSettings = () => UserStore.setNotificationSettings(UserStore.userInfo);

/** Turns push notifications on or off without waiting for the backend's response. */
async function togglePush() {
  // This check must come before the toggle, while the setting still has its old value. It reports
  // only a change from on to off.
  if (isNotificationSettingOn(push.settingName))
    reportMessage('setting push notification to false in notification settings');
  // The request isn't awaited, so the switch doesn't depend on the network. If the save fails, the
  // settings are applied a second time to match the store again.
  toggleNotificationSetting(push.settingName, push.saveSetting).then((isSaved) => {
    if (!isSaved) applyUserSettings();
  });
  await applyUserSettings();
}

/**
 * Combines the marketing requests sent so far. It starts as resolved; after requests A and B it is
 * `all([all([resolved, A]), B])`, so waiting for it means waiting for both.
 */
let marketingRequests: Promise<unknown> = Promise.resolve();

/** Shows the notice above any screen, because the user may have left the settings before the response. */
function showConsentResult() {
  // The callback refers to the notice itself, so confirming it removes this entry and leaves the
  // rest of the queue alone.
  const notice = marketingConsentResultNotice('알림 설정', () =>
    ModalStore.removeFromQueue(notice),
  );
  // Goes in front of the modals that are already queued. The existing entries keep their order.
  ModalStore.setShowingQueue([notice, ...ModalStore.showingQueue]);
}

export const NotificationSettings = observer(function NotificationSettings() {
  // Fades the switches of all rows while the push settings are being applied. It doesn't block
  // presses.
  const [isTurningPush, setIsTurningPush] = useState(false);

  const toggleRow = async (row: Row) => {
    if (row === push) {
      setIsTurningPush(true);
      await togglePush();
      return setIsTurningPush(false);
    }
    // Must be read before the toggle below, which changes the setting. Read afterwards, turning
    // the pedometer on would count as turning it off.
    const stopsCounting = row === pedometer && isNotificationSettingOn(row.settingName);
    if (stopsCounting) StepCounterModule.stop();
    const request = toggleNotificationSetting(row.settingName, row.saveSetting);
    // The request is added before it is awaited, so a second tap during the first request joins
    // the same wait. If both consents are tapped quickly, neither notice is built until both
    // responses are in.
    if (marketing.includes(row)) marketingRequests = Promise.all([marketingRequests, request]);
    const isSaved = await request;
    // The counter was stopped before the response, so a failed save has to start it again. The
    // comparison is strict: only `false` restarts it, not `undefined`.
    if (stopsCounting && isSaved === false) StepCounterModule.start();
    // A consent that wasn't saved gets no notice, because nothing has changed legally.
    if (!isSaved || !marketing.includes(row)) return;
    // The notice contains both consents, and the user may have changed the other one as well.
    await marketingRequests;
    showConsentResult();
  };

  return (
    <View style={styles.screen}>
      <BasicHeader border title="알림 설정" />
      <ScreenScrollView>
        {sections.map(([title, rows]) => (
          <View key={title}>
            <View style={styles.title}>
              <TextAtom
                accessibilityRole="header"
                color={ColorPalette.gray60}
                fontSize={13}
                fontWeight="bold"
                text={title}
              />
            </View>
            {rows.map((row) => (
              <Fragment key={row.settingName}>
                {row === pedometer && <FloatingButtonSwitchRow />}
                <SwitchRow
                  isOn={isNotificationSettingOn(row.settingName)}
                  onPress={() => toggleRow(row)}
                  style={isTurningPush && styles.faded}
                  text={row.text}
                />
              </Fragment>
            ))}
          </View>
        ))}
      </ScreenScrollView>
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  title: { paddingHorizontal: 16, paddingVertical: 10, backgroundColor: ColorPalette.ground },
  faded: { opacity: 0.5 },
});
