/*
 * Shows pictures about membership with one button, whose text and action depend on whether the
 * user still has to sign in. For a guest, the button opens a sign-up sheet over the page; for a
 * member, it goes straight to `GrovioMain`. The sheet gets the state setter itself, so it can end
 * its own display.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SignUpNudgeBottomSheet } from '../auth/SignUpNudgeBottomSheet';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { UserStore } from '../stores/UserStore';
import { ColorPalette } from '../ui/ColorPalette';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { PicturePage } from '../ui/screens/PicturePage';

/** Shows guests the benefits of a membership. Members can also open this screen through a link. */
export const NonSignUpOnboardingScreen = observer(function NonSignUpOnboardingScreen() {
  const navigation = useAppNavigation();
  // Decides both the button's text and its action, so the two can't disagree.
  const isGuest = UserStore.userInfo.needsLogin;
  const [isSheetShown, setIsSheetShown] = useState(false);
  return (
    <View style={styles.screen}>
      <PicturePage
        buttonStyle={styles.button}
        buttonText={isGuest ? '회원 되고 무료 농장 시작하기' : '무료 농장 시작하기'}
        onPressButton={() => (isGuest ? setIsSheetShown(true) : navigation.navigate('GrovioMain'))}
        pictures={[
          [pictureUrls.membersWelcome, '주미보 회원이 되면 함께 사서 더 싸게', 1.203],
          [pictureUrls.membersCoupon, '가입하면 바로 받는 3만원 쿠폰팩', 0.833],
          [pictureUrls.membersTeam, '둘이 모이면 팀구매 가격으로', 0.833],
          [pictureUrls.membersFarm, '키우면 집으로 보내드려요, 무료 농장 그로비오', 0.833],
          [pictureUrls.membersCheckIn, '하루 한 번이면 충분해요, 매일 출석체크', 0.833],
          [pictureUrls.membersDeals, '오늘 밤까지만, 매일 새로운 특가', 0.833],
          [pictureUrls.membersReviews, '먼저 산 사람에게 듣는 솔직한 구매후기', 1.119],
        ]}
      >
        {/* Leaves space for the floating button, so that the button doesn't cover the last image. */}
        <View style={styles.end} />
      </PicturePage>
      {isSheetShown && (
        <SignUpNudgeBottomSheet setShowModal={setIsSheetShown} type="NonSignUpUserGrovio" visible />
      )}
    </View>
  );
});

/**
 * The spacer and the button belong together. If the button's parent is 800 high, `4%` is 32, so a
 * 48-high button ends 80 above the bottom, within the spacer's 84. A higher button needs a higher
 * spacer.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  end: { height: 84 },
  button: { bottom: '4%', minHeight: 48, backgroundColor: ColorPalette.priceRed },
});
