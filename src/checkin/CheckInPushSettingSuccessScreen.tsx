/*
 * Confirms that the check-in reminder has been turned on and shows when it will come. The hour is
 * read from UserStore and not from route params, so the text follows the store if the setting
 * changes while the screen is open. From here the user either goes on to CheckInPushSettingScreen
 * to pick another hour or closes the screen.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { UserStore } from '../stores/UserStore';
import { showToast } from '../stores/user/toast';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager, type PictureName } from '../ui/pictures/ImageManager';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { BottomBar } from '../ui/screens/BottomBar';
import { ScreenScrollView } from '../ui/screens/ScreenScrollView';
import { BlackText } from '../ui/text/BlackText';
import { Heading } from '../ui/text/Heading';
import { TextAtom } from '../ui/text/TextAtom';
import { WhiteText } from '../ui/text/WhiteText';
import { formatReminderHour } from './reminderHour';

interface InfoProps {
  icon: PictureName;
  header: string;
  text: string;
  /**
   * The text and the handler come as one object, so a row can't have a button without an action.
   * The date row leaves it out, because just the hour can be changed.
   */
  button?: { text: string; onPress: () => void };
}

/**
 * The words take all the width between the icon and the button, so the button sits at the right
 * edge however short the text is.
 */
const AppTimeInfoComponent = ({ icon, header, text, button }: InfoProps) => (
  <View style={styles.info}>
    <ImageManager size={45} source={icon} />
    <View style={styles.words}>
      <TextAtom color={ColorPalette.gray60} fontSize={18} text={header} />
      <BlackText fontSize={20} text={text} />
    </View>
    {button && (
      <Touchable onPress={button.onPress} style={styles.change}>
        <TextAtom color="#D0212F" fontSize={16} text={button.text} />
      </Touchable>
    )}
  </View>
);

export const CheckInPushSettingSuccessScreen = observer(function CheckInPushSettingSuccessScreen() {
  const navigation = useAppNavigation();
  // Called below through an arrow function, which keeps the press event from being passed to it as
  // an argument.
  const close = useCloseScreen();
  // Undefined while the user has no stored setting. It is passed on to formatReminderHour as it
  // is, so that function has to accept a missing hour.
  const { receivingCheckInNotificationTime: hour } =
    UserStore.userInfo.pushNotificationSetting ?? {};
  // The empty dependency list ties the toast to the opening of the screen. Without it the toast
  // would come back on each render, for example when the store's hour changes.
  useEffect(() => showToast('✅ 매일 알림을 보내드릴게요.', 1000), []);
  return (
    <View style={styles.screen}>
      <BasicHeader style={styles.header} />
      <ScreenScrollView contentContainerStyle={styles.content}>
        <Heading
          fontSize={28}
          lineHeight={38}
          text={'출석체크 알림신청 완료!\n매일 알림을 보내드릴게요'}
        />
        <TextAtom
          color="#616161"
          fontSize={18}
          lineHeight={26}
          text="알림은 출석체크 설정에서 끌 수 있어요"
        />
        <ImageManager source="EnvelopClosed" style={styles.envelope} />
        <AppTimeInfoComponent
          button={{
            text: '시간 바꾸기',
            // `replace` takes this confirmation out of the stack, so going back from the hour
            // screen doesn't lead to a message about the earlier hour.
            onPress: () => navigation.replace('CheckInPushSettingScreen'),
          }}
          header="시간"
          icon="ClockIconGray"
          text={`매일 ${formatReminderHour(hour)}`}
        />
        <AppTimeInfoComponent header="날짜" icon="CalendarGray" text="내일부터" />
      </ScreenScrollView>
      <BottomBar>
        <Touchable onPress={() => close()} style={styles.confirm}>
          <WhiteText fontSize={20} fontWeight="bold" text="확인" />
        </Touchable>
      </BottomBar>
    </View>
  );
});

/**
 * The scrolled content and the bottom bar are siblings in a column that fills the screen. The
 * confirm button therefore stays outside the scrolling part and can be reached on short displays
 * too.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  header: { minHeight: 52 },
  content: { gap: 20, padding: 16 },
  envelope: { alignSelf: 'center', width: 100, height: 123, marginVertical: 16 },
  info: { flexDirection: 'row', alignItems: 'center', gap: 16, minHeight: 64 },
  words: { flex: 1, gap: 4 },
  change: {
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: 14,
    borderRadius: 8,
    backgroundColor: '#FFCED5',
  },
  confirm: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 60,
    marginHorizontal: 16,
    marginBottom: 20,
    borderRadius: 12,
    backgroundColor: ColorPalette.rewardRed,
  },
});
