/*
 * Shows the check-in settings: a row that opens the guide and a row for the reminder, which either
 * turns it on or leads to the choice of the hour. The reminder's state comes from UserStore, with
 * the route params filling in until the store has values. Turning it on saves a default hour first
 * and then replaces this screen with the success screen.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useRouteParams } from '../navigation/useRouteParams';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useOneAtATime } from '../ui/hooks/useOneAtATime';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { ScreenScrollView } from '../ui/screens/ScreenScrollView';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';
import { type CheckInModalConfig, DailyCheckInModalSwitch } from './DailyCheckInModalSwitch';
import { saveReminder } from './saveReminder';

interface RowProps {
  text: string;
  subText?: string;
  onPress: () => void;
}

const NormalComponent = ({ text, subText, onPress }: RowProps) => (
  <Touchable onPress={onPress} style={styles.row}>
    <View style={styles.words}>
      <BlackText fontSize={16} text={text} />
      {subText && <TextAtom color={ColorPalette.gray60} fontSize={12} text={subText} />}
    </View>
    <ImageManager size={24} source="Next" />
  </Touchable>
);

/**
 * Used both as the hour saved when the reminder is turned on and as the last fallback for the hour
 * shown.
 */
const defaultHour = 10;

export const CheckInSettingScreen = observer(function CheckInSettingScreen() {
  const navigation = useAppNavigation();
  const { checkInAlarmConsent, checkInAlarmTime } = useRouteParams('CheckInSettingScreen');
  // Defaults in destructuring apply to undefined alone, so a stored `false` isn't overridden by a
  // param of `true`. For the hour the order is store, param, default: with nothing stored, a param
  // of 0 gives 0 and a missing param gives 10.
  const {
    receivingCheckInNotification: isOn = checkInAlarmConsent,
    receivingCheckInNotificationTime: hour = checkInAlarmTime ?? defaultHour,
  } = UserStore.userInfo.pushNotificationSetting ?? {};
  const [modalConfig, setModalConfig] = useState<CheckInModalConfig>({});
  // The busy flag is skipped, as this screen doesn't show it.
  const [, run] = useOneAtATime();
  // Loads the settings once per mount. As the component is an observer, the rows follow when the
  // store changes.
  useEffect(() => {
    UserStore.loadCheckInNotificationSettings();
  }, []);

  // Saves without asking for an hour; the success screen offers to change it. If saving fails, the
  // user stays here.
  const turnOn = async () => {
    // If the user has opened another screen, `replace` would close that screen.
    if ((await saveReminder(true, defaultHour)) && navigation.isFocused())
      navigation.replace('CheckInPushSettingSuccessScreen');
  };
  // A guest sees the header without any rows. Opening the guide spreads the old modalConfig first,
  // so its other fields survive.
  return (
    <View style={styles.screen}>
      <BasicHeader border title="설정" />
      {!UserStore.userInfo.needsLogin && (
        <ScreenScrollView>
          <NormalComponent
            onPress={() =>
              setModalConfig({ ...modalConfig, visible: true, modalType: 'DailyCheckInOnBoarding' })
            }
            text="이용 방법"
          />
          {isOn ? (
            <NormalComponent
              onPress={() => navigation.replace('CheckInPushSettingScreen')}
              subText={`매일 ${hour}시`}
              text="출석체크 알림 시간"
            />
          ) : (
            <NormalComponent onPress={() => run(turnOn)} text="출석체크 알림 받기" />
          )}
        </ScreenScrollView>
      )}
      <DailyCheckInModalSwitch {...modalConfig} setModalConfig={setModalConfig} />
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    marginVertical: 8,
    marginHorizontal: 16,
  },
  words: { flex: 1, gap: 4 },
});
