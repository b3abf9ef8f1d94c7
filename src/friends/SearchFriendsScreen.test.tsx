/*
 * Drives the search screen through its visible controls with a mocked backend, covering paging, a
 * sent friend request, an empty result, a repeated search and a failed one.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { press } from '../platform/pressInTest';
import { SearchFriendsScreen } from './SearchFriendsScreen';

/**
 * At 20 users a page, 45 users make pages of 20, 20 and 5, and the short third page ends the list.
 */
const foundUsers = Array.from({ length: 45 }, (_, number) => ({
  _id: `id ${number}`,
  userName: `이보람 ${number}`,
  isFriend: number === 4,
}));

async function open() {
  const search = jest
    .spyOn(BackendApis, 'getUserSearchResults')
    .mockImplementation(async (query, start = 0) =>
      query === '보람' ? foundUsers.slice(start, start + 20) : [],
    );
  await openScreen({ SearchFriendsScreen });
  return search;
}

async function searchFor(query: string) {
  fireEvent.changeText(screen.getByPlaceholderText('이름, 전화번호로 검색'), query);
  await press('검색');
}

test('loads the results page by page, and sends a friend request', async () => {
  await open();
  await searchFor('보람');
  await screen.findByText('이보람 9');
  const list = () => screen.UNSAFE_getByType(FlatList).props;
  // The first search has loaded 20 users, so the two calls bring the length to 40 and then 45.
  for (const count of [40, 45]) {
    await act(async () => list().onEndReached());
    await waitFor(() => expect(list().data).toHaveLength(count));
  }
  expect(list().data).toEqual(foundUsers);

  const postFriendRequest = jest
    .spyOn(BackendApis, 'postFriendRequest')
    .mockResolvedValue({ status: 2000 });
  await press('이보람 5 친구 추가');
  expect(postFriendRequest).toHaveBeenCalledWith('id 5');
  screen.getByText('요청 보냄');
  // User 4 is already a friend, so no add button is offered.
  expect(screen.queryByLabelText('이보람 4 친구 추가')).toBeNull();
});

test('distinguishes an empty result from a failed request', async () => {
  const search = await open();
  await searchFor('서준');
  await screen.findByText('해당 검색 결과가 없습니다.');
  const { length } = search.mock.calls;
  await searchFor('서준');
  // The same text has to cause exactly one new request.
  expect(search.mock.calls).toHaveLength(length + 1);
  // An undefined response is a failure, unlike the empty array above, so the retry text appears.
  search.mockResolvedValue(undefined);
  await searchFor('다온');
  await screen.findByText('다시 시도');
});
