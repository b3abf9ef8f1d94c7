/*
 * Lists the legal pages, the member settings, sign-out and account deletion. Sign-out and deletion
 * both ask first, then call `AuthStore`, and pass through `restart`, which clears the local data
 * and starts the app again. `isBusy` covers the screen during this work and is shared with
 * `OtaUpdateCard`. The param `section` can open the deletion dialog directly.
 */
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppAnalytics } from '../analytics/AppAnalyticsProvider';
import { AppConfig } from '../config/AppConfig';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useRouteParams } from '../navigation/useRouteParams';
import { restartApp } from '../platform/appRuntime';
import { reportFailure } from '../platform/crashReporter';
import { alert } from '../platform/dialogs';
import { inAppReview } from '../reviews/inAppReview';
import { AuthStore } from '../stores/AuthStore';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { FullPageLoading } from '../ui/screens/FullPageLoading';
import { ScreenScrollView } from '../ui/screens/ScreenScrollView';
import { RedText } from '../ui/text/RedText';
import { CompanyInfo } from './CompanyInfo';
import { clearUserData } from './clearUserData';
import { MenuRow } from './MenuRow';
import { OtaUpdateCard } from './OtaUpdateCard';

export const Settings = observer(function Settings() {
  const navigation = useAppNavigation();
  const { section } = useRouteParams('Settings');
  const { needsLogin } = UserStore.userInfo;
  const [isBusy, setIsBusy] = useState(false);
  const analyticsCore = useAppAnalytics();
  // The data must be cleared before the restart, so that the app starts without the old user's
  // data. A failure to clear is reported but doesn't prevent the restart.
  const restart = useCallback(async () => {
    analyticsCore?.clear();
    await clearUserData().catch(reportFailure);
    // The loading view goes away only if the restart fails. Otherwise it stays until the app is
    // replaced.
    restartApp().catch(() => setIsBusy(false));
  }, [analyticsCore]);

  const confirmLogout = () =>
    alert('알림', '정말 로그아웃 하시겠어요?', [
      {
        text: '로그아웃',
        onPress: () => {
          setIsBusy(true);
          AuthStore.logout({
            // If the session couldn't be forgotten, the restart waits until the user has read the
            // error. `isBusy` stays on meanwhile, so the screen below remains covered.
            onAfter: (isForgotten) => {
              if (isForgotten) return restart();
              alert(
                '로그아웃하지 못했어요',
                '휴대폰의 저장 공간을 확인하고 다시 로그아웃해주세요.',
                [{ text: '확인', onPress: restart }],
              );
            },
          });
        },
      },
      { text: '취소', style: 'cancel' },
    ]);
  // Keeps its identity as long as `restart` does. The effect below depends on this function, so
  // creating it on every render would open the dialog again and again.
  const confirmResign = useCallback(
    () =>
      alert(
        '정말 탈퇴하시겠습니까?',
        '탈퇴하면 찜한 상품, 결제/주문 내역 등이 삭제되며 복구되지 않습니다.',
        [
          {
            text: '탈퇴하기',
            onPress: async () => {
              setIsBusy(true);
              // The token tells the outcome afterwards: if it is still there, the user remains
              // signed in and the local data is kept.
              await AuthStore.resign({ onAfter: restart });
              // Deletes the data now, because the user may close the app without confirming the last dialog.
              if (!AuthStore.token) await clearUserData().catch(reportFailure);
              // Uncovers the screen also when the token remains, so that the user can carry on.
              setIsBusy(false);
            },
          },
          { text: '취소', style: 'cancel' },
        ],
      ),
    [restart],
  );
  // Handles a link or screen that asks for deletion. It skips the first question of the button,
  // but nothing is deleted until the user confirms.
  useEffect(() => {
    if (section === 'resign') confirmResign();
  }, [section, confirmResign]);

  // Guests don't get the rows for notifications and sign-out. The loading view comes last, so it
  // is drawn above the list.
  return (
    <View style={styles.screen}>
      <BasicHeader border title="설정" />
      <ScreenScrollView>
        <MenuRow onPress={() => navigation.navigate('TermsofService')} text="서비스 이용약관" />
        <MenuRow onPress={() => navigation.navigate('PrivacyPolicy')} text="개인정보처리방침" />
        {!needsLogin && (
          <>
            <MenuRow onPress={() => navigation.navigate('NotificationSettings')} text="알림 설정" />
            <MenuRow onPress={confirmLogout} text="로그아웃" />
          </>
        )}
        {AppConfig.staffUserIds.includes(UserStore.userInfo._id) && (
          <Touchable
            accessibilityLabel="스토어 리뷰 확인"
            onPress={() => inAppReview(UserStore.userInfo)}
            style={styles.staff}
          />
        )}
        <OtaUpdateCard setIsBusy={setIsBusy} />
        <Touchable
          onPress={() =>
            alert('알림', '주미보 서비스에서 탈퇴하시겠습니까?', [
              { text: '아니요', style: 'cancel' },
              { text: '네', onPress: confirmResign },
            ])
          }
          style={styles.leave}
        >
          <RedText text="회원 탈퇴하기" />
        </Touchable>
        <CompanyInfo />
      </ScreenScrollView>
      {isBusy && <FullPageLoading />}
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  staff: { width: 60, height: 60 },
  leave: { alignItems: 'center', justifyContent: 'center', minHeight: 64 },
});
