import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClientProvider } from '@tanstack/react-query';
import { type ReactNode, useEffect, useState } from 'react';
import { FlatList, ScrollView, StyleSheet, View } from 'react-native';
import { hideLaunchImage } from '../platform/launchImage';
import { WindowProvider } from '../platform/WindowProvider';
import { queryClient } from '../stores/queryClient';
import { showToast } from '../stores/user/toast';
import { BasicButton, type BasicButtonProps } from './buttons/BasicButton';
import { CartIcon } from './buttons/CartIcon';
import { FullWidthButton } from './buttons/FullWidthButton';
import { IconButton } from './buttons/IconButton';
import { MainButton } from './buttons/MainButton';
import { ScrollToTopButton } from './buttons/ScrollToTopButton';
import { ColorPalette } from './ColorPalette';
import { CheckBoxFullButton } from './inputs/CheckBoxFullButton';
import { RoundCheckbox } from './inputs/RoundCheckbox';
import { SquareCheckbox } from './inputs/SquareCheckbox';
import { BasicEmptyView } from './lists/BasicEmptyView';
import { EmptyItemComponent } from './lists/EmptyItemComponent';
import { ListHeader } from './lists/ListHeader';
import { ListStateView } from './lists/ListStateView';
import { MyOrderEmptyViewComponent } from './lists/MyOrderEmptyViewComponent';
import { ZeroReviewComponent } from './lists/ZeroReviewComponent';
import { CenteredModal } from './modals/CenteredModal';
import { ConfirmModal } from './modals/ConfirmModal';
import { Dialog } from './modals/Dialog';
import { Sheet } from './modals/Sheet';
import { showRewardToast } from './modals/showRewardToast';
import { ToastHost } from './modals/ToastHost';
import { Avatar } from './pictures/Avatar';
import { AvatarGroup } from './pictures/AvatarGroup';
import { Badge } from './pictures/Badge';
import { DoubleProfileImage } from './pictures/DoubleProfileImage';
import { ImageManager } from './pictures/ImageManager';
import { IMAGE_MANAGER_SOURCES } from './pictures/imageManagerSources';
import { ProfileImageWithName } from './pictures/ProfileImageWithName';
import { Swiper } from './pictures/Swiper';
import { BaseWebView } from './screens/BaseWebView';
import { BasicHeader } from './screens/BasicHeader';
import { ItemScreenTitleText } from './screens/ItemScreenTitleText';
import { MyInfoTitleText } from './screens/MyInfoTitleText';
import { BlackText } from './text/BlackText';
import { BlueText } from './text/BlueText';
import { GrayText } from './text/GrayText';
import { RedText } from './text/RedText';
import { WhiteText } from './text/WhiteText';
import { YellowText } from './text/YellowText';
import { BlackTextTimer } from './timers/BlackTextTimer';
import { GrayTextTimer } from './timers/GrayTextTimer';
import { ImageTextTimer } from './timers/ImageTextTimer';
import { WhiteTextTimer } from './timers/WhiteTextTimer';

const noop = () => {};
const rows = Array.from({ length: 40 }, (_, index) => index + 1);
const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60_000);
const soon = inMinutes(62);
const tomorrow = inMinutes(26 * 60);
const user = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><path fill="#FFD9B0" d="M0 0h9v9H0z"/><circle cx="4.5" cy="4" r="2" fill="#B5651D"/></svg>',
)}`;

function Group({ title, children, dark }: { title: string; children?: ReactNode; dark?: boolean }) {
  return (
    <View>
      <BlackText color={ColorPalette.gray60} fontSize={13} style={styles.title} text={title} />
      <View style={[styles.group, dark && styles.dark]}>{children}</View>
    </View>
  );
}

const buttons: BasicButtonProps[] = [
  { viralButton: true, text: 'viralButton' },
  { redText: true, text: 'redText' },
  { grayText: true, text: 'grayText' },
  { empty: true, text: 'empty' },
  { source: 'Camera', text: 'source' },
  { red: true, small: true, text: 'red small' },
  { red: true, full: true, text: 'red full', height: 48, borderRadius: 8, fontWeight: 'bold' },
  { red: true, text: 'red' },
  { darkRed: true, text: 'darkRed' },
  { qualityCare: 'QualityCareBadge', text: 'qualityCare' },
  { eventDeal: true, text: 'eventDeal', backgroundColor: '#212121' },
  { eventDealClosed: true, text: 'eventDealClosed', backgroundColor: ColorPalette.border },
  { sampleExperience: true, text: 'sampleExperience', backgroundColor: ColorPalette.priceRed },
  { small: true, text: 'small' },
  { giftcard: true, text: 'giftcard', backgroundColor: '#FFD000', elevation: 2 },
  { pemziButton: true, text: 'pemziButton', height: 48, fontColor: ColorPalette.white },
  { text: 'default' },
  { whiteText: true, imgSource: 'Share', text: 'whiteText' },
];

const Toasts = () => (
  <>
    <BasicButton onPress={() => showToast('클립보드에 링크 복사 성공!', 2000)} text="showToast" />
    <BasicButton
      onPress={() => showRewardToast({ water: 10, fertilizer: 1, coin: 3 }, 2000)}
      text="showRewardToast"
    />
  </>
);

function Frames() {
  const [open, setOpen] = useState('');
  const close = () => setOpen('');
  const opener = (name: string) => (
    <BasicButton key={name} onPress={() => setOpen(name)} text={name} />
  );
  return (
    <>
      {[
        'Sheet',
        'Long sheet',
        'List sheet',
        'Fixed sheet',
        'CenteredModal',
        'Dialog',
        'ConfirmModal',
      ].map(opener)}
      <Sheet name="Sheet" onClose={close} visible={open === 'Sheet'}>
        {(leave) => (
          <View style={styles.sheet}>
            <BlackText fontSize={18} fontWeight="bold" text="배송지를 선택해 주세요" />
            <BlackText lineHeight={22} text="서울특별시 성동구 왕십리로 83-21, 1층" />
            <BasicButton
              height={48}
              onPress={() => leave(() => setOpen('Dialog'))}
              red
              text="닫고 다음 단계로"
            />
            <Toasts />
          </View>
        )}
      </Sheet>
      <Sheet name="Long sheet" onClose={close} visible={open === 'Long sheet'}>
        {rows.map((row) => (
          <BlackText key={row} style={{ padding: 16 }} text={`${row}번째 줄`} />
        ))}
      </Sheet>
      <Sheet
        closeOnDrag={false}
        height={300}
        name="Fixed sheet"
        onClose={close}
        visible={open === 'Fixed sheet'}
      >
        <BlackText style={{ padding: 20 }} text="끌어내려도 닫히지 않아요" />
      </Sheet>
      <Sheet
        hasOwnScroll
        height={500}
        name="List sheet"
        onClose={close}
        visible={open === 'List sheet'}
      >
        <FlatList
          data={rows}
          renderItem={({ item }) => <BlackText style={{ padding: 16 }} text={`${item}번째 줄`} />}
        />
      </Sheet>
      <CenteredModal name="CenteredModal" onClose={close} visible={open === 'CenteredModal'}>
        <BlackText style={{ padding: 40, textAlign: 'center' }} text="바깥을 누르면 닫혀요" />
      </CenteredModal>
      <Dialog
        buttons={[{ text: '취소', isSecondary: true }, { text: '리뷰 쓰기' }]}
        message={'받아 보신 상품은 어떠셨나요?\n다른 구매자에게 큰 도움이 돼요.'}
        onClose={close}
        title="상품이 도착했어요"
        visible={open === 'Dialog'}
      >
        <ImageManager size={96} source="GiftBox" style={{ alignSelf: 'center', marginTop: 16 }} />
      </Dialog>
      <ConfirmModal
        isVisible={open === 'ConfirmModal'}
        message="작성 중인 내용은 저장되지 않습니다."
        onCancel={close}
        onConfirm={close}
        title="나가시겠습니까?"
      />
    </>
  );
}

function Atoms() {
  const [width, setWidth] = useState(0);
  return (
    <ScrollView
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={styles.page}
    >
      <BasicHeader border title="갤러리" />
      <BasicHeader
        border
        rightComponent={<BlackText style={{ position: 'absolute', right: 16 }} text="저장" />}
        title="아주 길어서 한 줄에 다 들어가지 않는 화면 제목입니다"
      />
      <BasicHeader border onPressBack={noop} title="onPressBack" />

      <Group title="Texts">
        <BlackText text="BlackText 가나다라" />
        <GrayText text="GrayText 가나다라" />
        <GrayText dark text="GrayText dark" />
        <GrayText dark text="12,900원" textDecorationLine="line-through" />
        <RedText text="RedText 가나다라" />
        <BlueText text="BlueText 가나다라" />
        <BlackText fontSize={24} fontWeight="bold" text="24 bold 가나다라" />
      </Group>
      <Group dark title="On dark ground">
        <WhiteText text="WhiteText 가나다라" />
        <YellowText text="YellowText 가나다라" />
        <IconButton onPress={noop} source="ShareWhite" />
      </Group>
      <MyInfoTitleText more moreText="전체보기" onPress={noop} text="MyInfoTitleText" />
      <MyInfoTitleText subText text="subText" />
      <ItemScreenTitleText
        more
        moreText="더보기"
        onPress={noop}
        reviewNumText="128"
        text="ItemScreenTitleText"
      />
      <ItemScreenTitleText
        flexEndConfig={{ information: true }}
        flexEndText="안내"
        moreTextTeamDeal="2명 참여 중"
        onPressFlexEndComponent={noop}
        text="팀구매"
      />
      <ItemScreenTitleText red subText text="subText red" />
      <ListHeader onPress={noop} title="ListHeader" />
      <ListHeader larger moreTextRed onPress={noop} title="larger bold moreTextRed" />
      <ListHeader itemList onPress={noop} />

      <Group title="BasicButton">
        {buttons.map((button) => (
          <BasicButton key={String(button.text)} onPress={noop} {...button} />
        ))}
      </Group>
      <Group title="MainButton, in a card, a sheet or a form" />
      <View style={{ gap: 12, marginHorizontal: 16 }}>
        <MainButton onPress={noop} text="MainButton" />
        <MainButton disabled onPress={noop} text="disabled" />
        <MainButton isSecondary onPress={noop} text="isSecondary" />
      </View>
      <Group title="FullWidthButton, at the bottom of a screen" />
      <View style={{ gap: 12 }}>
        <FullWidthButton bold onPress={noop} red text="red bold" />
        <FullWidthButton bold disabled onPress={noop} red text="red bold disabled" />
        <FullWidthButton onPress={noop} source="PlusSmall" text="source" />
        <FullWidthButton onPress={noop} text="default" />
      </View>
      <Group title="Checkboxes">
        <RoundCheckbox />
        <RoundCheckbox checked />
        <RoundCheckbox checked size={24} />
        <RoundCheckbox eventModal />
        <RoundCheckbox checked eventModal />
        <SquareCheckbox />
        <SquareCheckbox checked />
      </Group>
      <CheckBoxFullButton onPress={noop} text="CheckBoxFullButton" />
      <View style={{ height: 8 }} />
      <CheckBoxFullButton checked onPress={noop} text="CheckBoxFullButton checked" />

      <Group title="Timers">
        <BlackTextTimer timeStamp={soon} timerMinutes={0} />
        <BlackTextTimer interval={1000} removeHours timeStamp={soon} timerMinutes={0} />
        <BlackTextTimer timeStamp={tomorrow} timerMinutes={0} />
        <GrayTextTimer dark interval={1000} text="남은 시간 " timeStamp={soon} timerMinutes={0} />
        <WhiteTextTimer isTagDesigned timeStamp={soon} timerMinutes={0} />
        <WhiteTextTimer interval={1000} isSmallBoxDesigned timeStamp={soon} timerMinutes={0} />
        <WhiteTextTimer interval={1000} isLargeBoxDesigned timeStamp={soon} timerMinutes={0} />
        <WhiteTextTimer
          backgroundColor={ColorPalette.red}
          interval={1000}
          isBoxDesigned
          isRounded
          timeStamp={soon}
          timerMinutes={0}
        />
        <View style={styles.picture}>
          <ImageTextTimer isEventDeal timeStamp={tomorrow} timerMinutes={0} />
        </View>
      </Group>
      <Group dark title="Timers on dark ground">
        <WhiteTextTimer timeStamp={soon} timerMinutes={0} />
        <WhiteTextTimer interval={1000} isNonBoxDesigned timeStamp={soon} timerMinutes={0} />
        <WhiteTextTimer interval={1000} onlySeconds timeStamp={soon} timerMinutes={0} />
      </Group>

      <Group title="People, cart, badges">
        <Avatar source={IMAGE_MANAGER_SOURCES.EmptyProfile} />
        <Avatar borderRadius={8} size={52} source={IMAGE_MANAGER_SOURCES.EmptyProfile} />
        <View style={{ width: 100 }}>
          <AvatarGroup max={3}>
            {['GiftBox', 'Coin', 'Tree'].map((name) => (
              <Avatar key={name} size={32} source={IMAGE_MANAGER_SOURCES[name as 'Coin']} />
            ))}
          </AvatarGroup>
        </View>
        <DoubleProfileImage
          membersInfo={[
            { userId: '1', userImageUri: user, userName: '김민준' },
            { userId: '2', userImageUri: user },
          ]}
          names
          size={32}
          teamDealThreshold={3}
        />
        <ProfileImageWithName
          characteristicItem={{ isReviewExperienceItem: true }}
          small
          userImageUri={user}
          userName="김민준"
        />
        <ProfileImageWithName userImageUri={user} userName="김민준" vertical />
        <ProfileImageWithName giftcard userImageUri={user} userName="김민준" />
        <ProfileImageWithName
          isFrom="FriendsFeed"
          phoneNumber="010-1234-5678"
          userImageUri={user}
          userName="김민준"
        />
        <ProfileImageWithName userImageUri={user} userName="김민준" />
        <ProfileImageWithName
          big
          myFriends={[1, 2]}
          myReviews={[1]}
          userImageUri={user}
          userName="김민준"
        />
        <CartIcon />
        <CartIcon height={63} width={63} />
        {['ping', 'popular', 'newEvent'].map((kind) => (
          <View key={kind} style={{ width: 48 }}>
            <ImageManager size={40} source="QuickLinkCheckIn" />
            <Badge animation={kind} count={kind === 'popular' ? 3 : 0} />
          </View>
        ))}
      </Group>

      <Swiper
        autoplay
        autoplayInterval={2000}
        data={['#FFE3E3', '#E3F0FF', '#E7F8E7', '#FFF4D6', '#F0E7FF'].map((color) => ({ color }))}
        renderItem={({ color }) => (
          <View style={[styles.slide, { backgroundColor: color }]}>
            <BlackText text={color} />
          </View>
        )}
        width={width}
      />

      <Group title="Empty views">
        <ZeroReviewComponent />
      </Group>
      <EmptyItemComponent type="oneColumn" />
      <View style={{ flexDirection: 'row' }}>
        <EmptyItemComponent index={0} />
        <EmptyItemComponent index={1} />
      </View>
      <BasicEmptyView text="BasicEmptyView" />
      <MyOrderEmptyViewComponent />

      <Group title="ListStateView: loading, failed, empty, further rows, the end" />
      <ListStateView count={0} isLoading onRetry={noop} />
      <ListStateView count={0} hasFailed isLoading={false} onRetry={noop} />
      <ListStateView count={0} emptyText="검색 결과가 없습니다." isLoading={false} onRetry={noop} />
      <ListStateView count={9} isLoading onRetry={noop} />
      <ListStateView count={9} hasFailed isLoading={false} onRetry={noop} />
      <ListStateView count={9} endText="마지막 상품입니다." isLoading={false} onRetry={noop} />

      <Group title="BaseWebView" />
      <View style={{ height: 80 }}>
        <BaseWebView source={{ html: '<p style="text-align: center">상품 설명</p>' }} />
      </View>

      <Group title="Frames">
        <Frames />
      </Group>
      <Group title="Toasts">
        <Toasts />
      </Group>
      <View style={{ height: 120 }}>
        <ScrollToTopButton onPress={noop} />
      </View>
    </ScrollView>
  );
}

const Stack = createNativeStackNavigator();

/** Shows many components, to check the effect of a change. Open /?gallery during `npm run dev`. */
export function ComponentGallery() {
  useEffect(hideLaunchImage, []);
  return (
    <WindowProvider>
      <QueryClientProvider client={queryClient}>
        <NavigationContainer documentTitle={{ enabled: false }}>
          <Stack.Navigator screenOptions={{ headerShown: false }}>
            <Stack.Screen component={Atoms} name="Gallery" />
          </Stack.Navigator>
          <ToastHost />
        </NavigationContainer>
      </QueryClientProvider>
    </WindowProvider>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: ColorPalette.white },
  title: { marginTop: 24, marginHorizontal: 16, marginBottom: 8 },
  group: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  dark: { backgroundColor: ColorPalette.gray70 },
  picture: { width: 140, height: 140, borderRadius: 4, backgroundColor: ColorPalette.gray20 },
  slide: { height: 140, alignItems: 'center', justifyContent: 'center' },
  sheet: { gap: 16, padding: 20 },
});
