import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SignUpNudgeBottomSheet } from '../auth/SignUpNudgeBottomSheet';
import { StoredPicture } from '../platform/StoredPicture';
import { ColorPalette } from '../ui/ColorPalette';
import { resize } from '../ui/resize';
import { storedPictures } from '../ui/storedPictures';
import { Touchable } from '../ui/Touchable';
import { useZumivoWindowDimensions } from '../ui/useZumivoWindowDimensions';
import { WhiteText } from '../ui/WhiteText';

/** With the height of each in widths of the window. */
const pictures: [uri: string, words: string, height: number][] = [
  [storedPictures.membersWelcome, '주미보 회원이 되면 함께 사서 더 싸게', 1.203],
  [storedPictures.membersCoupon, '가입하면 바로 받는 3만원 쿠폰팩', 0.833],
  [storedPictures.membersTeam, '둘이 모이면 팀구매 가격으로', 0.833],
  [storedPictures.membersFarm, '키우면 집으로 보내드려요, 무료 농장 그로비오', 0.833],
  [storedPictures.membersCheckIn, '하루 한 번이면 충분해요, 매일 출석체크', 0.833],
  [storedPictures.membersDeals, '오늘 밤까지만, 매일 새로운 특가', 0.833],
  [storedPictures.membersReviews, '먼저 산 사람에게 듣는 솔직한 구매후기', 1.119],
];

/** Shows guests what members have. */
export function NonSignUpOnboardingScreen() {
  const { width } = useZumivoWindowDimensions();
  const [isSheetShown, setIsSheetShown] = useState(false);
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content} tabIndex={0}>
        {pictures.map(([uri, words, height]) => (
          <StoredPicture
            alt={words}
            key={uri}
            style={{ width, height: width * height }}
            uri={resize(uri, Math.round(width * 2), Math.round(width * height * 2))}
          />
        ))}
      </ScrollView>
      <Touchable onPress={() => setIsSheetShown(true)} style={styles.button}>
        <WhiteText fontSize={17} fontWeight="bold" text="회원 되고 무료 농장 시작하기" />
      </Touchable>
      {isSheetShown && (
        <SignUpNudgeBottomSheet setShowModal={setIsSheetShown} type="NonSignUpUserGrovio" visible />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  // The last picture can be scrolled clear of the button.
  content: { paddingBottom: 84 },
  button: {
    position: 'absolute',
    right: '5%',
    bottom: '4%',
    left: '5%',
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: ColorPalette.priceRed,
  },
});
