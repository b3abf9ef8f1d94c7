/*
 * Tests how `writeCartItem` fills the first cart entry for the different kinds of purchase, using
 * the real `OrderStore` and `UserStore`. The stores are shared by the tests, and only the first
 * test resets the cart, so later tests write over what earlier ones left. The last test covers the
 * flag that holds back a purchase.
 */
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { factsFromParams, isWaitingForLinkUsageUpload, writeCartItem } from './writeCartItem';

/**
 * `isTaxFree` is `false` on purpose-relevant grounds: the first test expects the value to be
 * copied, so a field must not be dropped for being falsy.
 */
const facts = { itemId: 'apple', sellerInfo: { _id: 'farm' }, isTaxFree: false, visitId: 'visit' };
/**
 * A function rather than a constant, so that each assertion reads the entry after the latest
 * write.
 */
const entry = () => OrderStore.currentUserOrdersList[0]!;

test('switching from a team purchase to a single purchase removes the team', () => {
  OrderStore.resetItemInfo();
  writeCartItem('listedTeam', facts, { teamDealId: 'full', isInitialTeamDealLinkInvited: true });
  expect(entry()).toMatchObject({ isTeamDeal: true, teamDealId: 'full', quantity: 1 });
  // `facts` contains `sellerInfo`, but the rule for `listedTeam` doesn't list it, so it is not
  // copied.
  expect(entry().itemInfo).not.toHaveProperty('sellerInfo');

  // The next write must keep this quantity, because `writeCartItem` falls back to 1 only if there
  // is none.
  OrderStore.setItemQuantityByIndex(3, 0);
  // Omitting the third argument clears `teamDealId`, but leaves `isInitialTeamDealLinkInvited` as
  // it was, because that field is written only when true.
  writeCartItem('defaultSingle', facts);
  expect(entry()).toMatchObject({
    isTeamDeal: false,
    quantity: 3,
    isInitialTeamDealLinkInvited: true,
    itemInfo: { isTaxFree: false, sellerInfo: { _id: 'farm' } },
  });
  expect(entry().teamDealId).toBeUndefined();
  expect(entry().itemInfo).not.toHaveProperty('teamDealThreshold');
});

test('sets `isTeamDeal` for team purchases and for purchases with cash back', () => {
  const singleKinds = [
    'defaultSingle',
    'newUserSingle',
    'tenMinDealSingle',
    'cpmAdSingle',
  ] as const;
  const teamKinds = [
    'defaultTeam',
    'newUserTeam',
    'tenMinDealTeam',
    'cpmAdTeam',
    'cashback',
  ] as const;
  // `filter` keeps the order, so the result equals `teamKinds` only if every team kind sets the
  // flag and no single kind does.
  const inTeam = [...singleKinds, ...teamKinds].filter((entryKind) => {
    writeCartItem(entryKind, facts);
    return entry().isTeamDeal;
  });
  expect(inTeam).toEqual(teamKinds);
});

test('uses the default of `cartItemRules` if a field is missing or `null`', () => {
  writeCartItem('cashback', facts);
  expect(entry().itemInfo).toMatchObject({ isEventDeal: true });
  writeCartItem('invitedTeam', { ...facts, teamDealThreshold: null }, { teamDealId: 'team' });
  expect(entry().itemInfo).toMatchObject({ teamDealThreshold: 2 });
});

test.each(['defaultSingle', 'newUserTeam', 'listedTeam', 'invitedTeam', 'brandWeek'] as const)(
  'a cart item of kind `%s` has cash back only if the route params set `cashbackItem`',
  (entryKind) => {
    const params = {
      cashbackItem: true,
      isCheckInDealItem: true,
      enteringComponent: 'CheckInDeal',
    };
    writeCartItem(entryKind, { ...facts, ...factsFromParams(params) });
    expect(entry().itemInfo).toMatchObject({
      isCashbackItem: true,
      isCheckInDealItem: true,
      enteringComponent: 'CheckInDeal',
    });
    // Writes over the entry that had cash back, so this also proves that the old flag doesn't
    // survive.
    writeCartItem(entryKind, { ...facts, ...factsFromParams({}) });
    expect(entry().itemInfo).not.toHaveProperty('isCashbackItem');
  },
);

test('an ordinary team purchase waits until the backend knows which link the user has opened', () => {
  UserStore.setUploadingUserLinkUsage(true);
  // `newUserTeam` doesn't set `shouldWaitForLink`, so it goes ahead even during the upload.
  expect([
    isWaitingForLinkUsageUpload('defaultTeam'),
    isWaitingForLinkUsageUpload('newUserTeam'),
  ]).toEqual([true, false]);
  UserStore.setUploadingUserLinkUsage(false);
  expect(isWaitingForLinkUsageUpload('defaultTeam')).toBe(false);
});
