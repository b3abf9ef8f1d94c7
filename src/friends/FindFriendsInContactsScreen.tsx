import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useShareLinkMakers } from '../links/useShareLinkMakers';
import { BackendApis } from '../net/BackendApis';
import type { Contact } from '../net/records/Contact';
import { openOutside } from '../platform/links';
import { UserStore } from '../stores/UserStore';
import { showFailureToast } from '../stores/user/toast';
import { truncate } from '../text/truncate';
import { BasicButton } from '../ui/buttons/BasicButton';
import { ColorPalette } from '../ui/ColorPalette';
import { useOneAtATime } from '../ui/hooks/useOneAtATime';
import { ListStateView } from '../ui/lists/ListStateView';
import { NonRecyclingList } from '../ui/lists/NonRecyclingList';
import { listStatePropsOf } from '../ui/lists/PagedList';
import { useRestList } from '../ui/lists/useRestList';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { BlackText } from '../ui/text/BlackText';
import { GrayText } from '../ui/text/GrayText';
import { FriendSearchField } from './FriendSearchField';
import { invitationText, logInvitationLink } from './friendInvitation';
import { matchSearchTermWithString } from './matchSearchTermWithString';

const PhoneBookFriendListComponent = observer(function PhoneBookFriendListComponent({
  name,
  phoneNumber,
}: Contact) {
  const links = useShareLinkMakers();
  const [, run] = useOneAtATime();
  const onPressFriendRequest = () =>
    run(async () => {
      BackendApis.recordEventLog('MyFriendScreen', 'clicked phoneBook invitation');
      const link = await links.createDynamicFriendLink({ userId: UserStore.userInfo._id });
      logInvitationLink('friendInvite_message', 'dynamicLink');
      const text = `[주미보 친구 추가 안내]\n${invitationText(link)}`;
      await openOutside(`sms:${phoneNumber}?body=${encodeURIComponent(text)}`);
      logInvitationLink('friendInvite_phoneBook', 'dynamicLink');
    }).catch(showFailureToast);
  return (
    <View style={styles.row}>
      <ImageManager size={40} source="RoundEmptyProfile" />
      <View style={styles.words}>
        <BlackText fontSize={15} text={truncate(name, 10)} />
        <GrayText dark fontSize={13} numberOfLines={1} text={phoneNumber} />
      </View>
      <BasicButton
        accessibilityLabel={`${name} 친구 초대`}
        fontWeight="bold"
        onPress={onPressFriendRequest}
        red
        text="친구 초대"
      />
    </View>
  );
});

/** Lists the contacts that the user has uploaded. */
export const FindFriendsInContactsScreen = observer(function FindFriendsInContactsScreen() {
  const [query, setQuery] = useState('');
  const list = useRestList({
    queryKey: ['phoneBook'],
    getStoredItems: () => UserStore.userContactsInfo,
    load: async (next) => {
      const page = await UserStore.loadUserContactsInfo(
        next ? UserStore.userContactsInfo.length : 0,
      );
      return page && { items: [], next: page.length ? 1 : undefined };
    },
  });
  const { items = [], state, loadMore } = list;
  const contacts = items.filter(
    ({ name, phoneNumber }) => !query || matchSearchTermWithString(name, phoneNumber, query),
  );
  // A search loads all pages, because the match may be on any page.
  const isSeeking = query !== '' && state === 'more';
  useEffect(() => {
    if (isSeeking) loadMore();
  });
  return (
    <View style={styles.screen}>
      <BasicHeader border title="연락처로 친구 찾기" />
      <View style={styles.search}>
        <FriendSearchField
          onChangeText={setQuery}
          placeholder="이름, 전화번호로 친구 검색"
          value={query}
        />
      </View>
      <NonRecyclingList
        data={contacts}
        keyboardShouldPersistTaps="handled"
        keyExtractor={({ _id }, index) => `${_id} ${index}`}
        ListFooterComponent={
          <ListStateView
            {...listStatePropsOf(list)}
            count={contacts.length}
            emptyText={query ? '찾는 연락처가 없어요.' : '연락처에 등록된 친구가 없어요.'}
            isLoading={state === 'loading' || isSeeking}
          />
        }
        onEndReached={loadMore}
        renderItem={({ item: { name, phoneNumber } }) => (
          <PhoneBookFriendListComponent name={name} phoneNumber={phoneNumber} />
        )}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  search: { flexDirection: 'row', padding: 16 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 60,
    paddingHorizontal: 16,
  },
  words: { flex: 1, gap: 4 },
});
