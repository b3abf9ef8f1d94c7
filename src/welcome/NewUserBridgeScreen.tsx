import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { postSignInDestinations } from '../auth/postSignInDestinations';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { withFocusGuard } from '../navigation/withFocusGuard';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';
import { truncate } from '../text/truncate';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager, type PictureName } from '../ui/pictures/ImageManager';
import { ScreenScrollView } from '../ui/screens/ScreenScrollView';
import { BlackText } from '../ui/text/BlackText';
import { Heading } from '../ui/text/Heading';
import { TextAtom } from '../ui/text/TextAtom';
import { WhiteText } from '../ui/text/WhiteText';
import { openEventPageOrAlert } from '../webview/openEventPageOrAlert';

/** Guests have no name. */
const greetingFor = (name = '') => `${name && `${truncate(name, 4)}님, `}환영해요!`;

/** Introduces the mini-services to new users. */
export const NewUserBridgeScreen = observer(function NewUserBridgeScreen() {
  const navigation = useAppNavigation();

  const openCheckIn = () =>
    openEventPageOrAlert(navigation, {
      screen: 'WebScreen',
      eventPageName: 'dailyCheckIn',
      pairs: {
        previousIsFrom: 'NewUserBridgeScreen',
        journeyBlock: 'WebScreen_QuickLinkTab',
        impressionId: ItemStore.impressionId,
      },
    });
  const cards: {
    icon: PictureName;
    title: string;
    text: string;
    badge?: string;
    open: () => unknown;
  }[] = [
    {
      icon: 'QuickLinkGrovio',
      title: '그로비오',
      text: '농작물을 키워 무료로 받아보세요',
      badge: '인기',
      open: () => postSignInDestinations.farm(withFocusGuard(navigation), {}),
    },
    {
      icon: 'QuickLinkCheckIn',
      title: '출석체크',
      text: '출석만해도 돈을 드려요',
      open: openCheckIn,
    },
    {
      icon: 'QuickLinkPemzi',
      title: '토브카',
      text: '걸으면 무료 상품을 드려요',
      open: () => postSignInDestinations.pemzi(navigation),
    },
    {
      icon: 'ShortsSelected',
      title: '비디오',
      text: '재밌는 영상 보고 현금 받아가세요',
      open: () => postSignInDestinations.shorts(navigation),
    },
    {
      icon: 'LimitedQuantityDealSelected',
      title: '주미보에서 쇼핑하기',
      text: '모든 상품 무료배송\n(제주·도서산간 추가)',
      open: () => navigation.navigate('추천'),
    },
  ];

  return (
    <ScreenScrollView contentContainerStyle={{ paddingVertical: 24 }} style={styles.screen}>
      <View style={styles.greeting}>
        <Heading fontSize={24} text={greetingFor(UserStore.userInfo.userName)} />
        <BlackText
          fontSize={18}
          fontWeight="bold"
          lineHeight={26}
          text="주미보에서 쇼핑과 재미를 함께 누려보세요"
        />
      </View>
      {cards.map(({ icon, title, text, badge, open }) => (
        <Touchable activeOpacity={0.8} key={title} onPress={open} style={styles.card}>
          <ImageManager size={32} source={icon} />
          <View style={styles.words}>
            <View style={styles.title}>
              <BlackText fontSize={18} fontWeight="bold" text={title} />
              {badge && (
                <WhiteText fontSize={12} fontWeight="bold" style={styles.badge} text={badge} />
              )}
            </View>
            <TextAtom color="#525964" fontSize={16} text={text} />
          </View>
          <ImageManager size={20} source="Next" />
        </Touchable>
      ))}
    </ScreenScrollView>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  greeting: { gap: 8, paddingHorizontal: 20, marginBottom: 24 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    marginHorizontal: 16,
    marginBottom: 10,
    padding: 20,
    borderRadius: 10,
    backgroundColor: '#e5e9ed',
  },
  words: { flex: 1, gap: 6 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  badge: {
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: ColorPalette.red,
  },
});
