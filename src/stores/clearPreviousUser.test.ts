/*
 * Signs in one user after another and checks which data of the first one survives. A member's
 * lists and store fields have to go, while a guest's stay, apart from the category weights and the
 * queries that nothing observes. Pending queries in the first test and dropped requests in the
 * second make sure that a cleared value comes from the clearing itself, not from a fresh answer.
 */
import { QueryObserver } from '@tanstack/react-query';
import { testBackend } from '../../backend/startTestBackend';
import { ItemStore } from './ItemStore';
import { OrderStore } from './OrderStore';
import { queryClient } from './queryClient';
import { signInForTest } from './signInForTest';
import { UserStore } from './UserStore';

const backend = testBackend();

const signIn = (record: object) => signInForTest(backend, record);

test.each([
  ["the previous member's lists are hidden", {}, { list: undefined, orders: 0, isLeftUser: false }],
  [
    "the previous guest's lists stay visible",
    { needsLogin: true },
    { list: 'theirs', orders: 1, isLeftUser: true },
  ],
])('after a new sign-in, %s', async (_label, previousUser, expected) => {
  await signIn(previousUser);
  OrderStore.setLoadedMyInfoOrdersList(['2026. 12. 24.']);
  UserStore.setIsLeftUser(true);
  ItemStore.setCategoryWeights({ 1: { 11: 1 } });
  // The query functions read this variable at each fetch, so assigning it later changes what a
  // refetch gets.
  let pendingText: Promise<string> = Promise.resolve('theirs');
  const list = new QueryObserver(queryClient, { queryKey: ['shown'], queryFn: () => pendingText });
  // The subscription makes the query active, like one on an open screen, so `removeQueries` for
  // inactive queries leaves it alone.
  const close = list.subscribe(() => {});
  // Fetched without an observer, so this query is inactive and is removed after a guest too.
  await queryClient.prefetchQuery({ queryKey: ['seen before'], queryFn: () => pendingText });

  // Later queries stay pending, so no new data can replace the old data.
  pendingText = new Promise(() => {});
  await signIn({ phoneNumber: '01088889999' });
  expect(list.getCurrentResult().data).toBe(expected.list);
  expect(OrderStore.loadedMyInfoOrdersList).toHaveLength(expected.orders);
  expect(UserStore.isLeftUser).toBe(expected.isLeftUser);
  // Empty in both cases, because the weights are reset before `clearPreviousUser` returns early
  // for a guest.
  expect(ItemStore.categoryWeights).toEqual({});
  expect(queryClient.getQueryData(['seen before'])).toBeUndefined();
  // Ends the subscription, so that the query doesn't stay active after the test.
  close();
});

test("clears a member's data even if the next user's requests fail", async () => {
  await signIn({});
  const previousData = [{ _id: 'theirs' }] as never;
  UserStore.setCouponsInfo(previousData);
  UserStore.setFriendActivities(previousData);
  UserStore.setUserQuestions(previousData);
  UserStore.setAccumulatedPoints(1200);
  UserStore.setIsSafeSearchOff(true);
  OrderStore.setSelectedCouponInfo({ _id: 'theirs' } as never);
  OrderStore.setLoadedUserOrdersList(previousData);
  ItemStore.setItemCouponInfoList(previousData);
  for (const path of ['/users/*', '/orders/*', '/games/*'])
    await backend.callLocalApi('rules', { path, drop: true });

  await signIn({ phoneNumber: '01088889999' });
  expect(UserStore).toMatchObject({
    couponsInfo: [],
    friendActivities: [],
    userQuestions: [],
    accumulatedPoints: 0,
    isSafeSearchOff: false,
  });
  expect(OrderStore).toMatchObject({ selectedCouponInfo: {}, loadedUserOrdersList: [] });
  expect(ItemStore.itemCouponInfoList).toEqual([]);
});
