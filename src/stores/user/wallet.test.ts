/*
 * Runs the card and address actions of `UserStore` against a mocked backend and checks what the
 * store holds afterwards. A spy replaces a backend call, and its answer changes from step to step,
 * so that one test walks through a history of registrations, selections and deletions. The store
 * is shared and nothing here resets it, so a step builds on the state that the earlier steps left,
 * and their order matters.
 */
import { BackendApis } from '../../net/BackendApis';
import type { AddressInfo } from '../../net/records/UserInfo';
import { AuthStore } from '../AuthStore';
import { ToastStore } from '../ToastStore';
import { UserStore } from '../UserStore';

/**
 * Until a test sets another answer, the spied call resolves to `undefined`, which stands for a
 * request without a usable response. The casts switch off type checks, so that a test can answer
 * with just the properties it needs.
 */
const spy = <Name extends keyof typeof BackendApis>(name: Name) =>
  jest.spyOn(BackendApis, name as never).mockResolvedValue(undefined as never) as jest.SpyInstance;

// This restores the real backend methods but leaves the contents of the store as they are.
afterEach(() => jest.restoreAllMocks());

/**
 * The mocked cards share these digits, so the digits alone can't decide whether two entries are
 * the same card.
 */
const numbers = { cardFirstNumbers: '1234', cardLastNumbers: '5678' };
/**
 * The names come in list order, so the expectations below also check where a new card is placed.
 */
const names = () => UserStore.userInfo.cardsInfo?.map(({ cardName }) => cardName);
/**
 * An answer with `F100` adds a card below, whereas one with `F113` leaves the list unchanged.
 */
const nicePay = { ResultCode: 'F100', CardCode: '04', ...numbers };

test('registering the same card again replaces the old entry', async () => {
  const register = spy('registerNicePayBilling');
  // `as const` makes this a tuple of fixed length, which TypeScript needs to accept the spread as
  // separate arguments.
  const form = ['order', '1234000000005678', '30', '12', '900101', '00'] as const;
  register.mockResolvedValue({ ...nicePay, CardName: '삼성', paymentMethodId: 'old' });
  await UserStore.registerNicePayBilling(...form);
  register.mockResolvedValue({ ...nicePay, CardName: '국민', CardCode: '02' });
  await UserStore.registerNicePayBilling(...form);
  register.mockResolvedValue({ ...nicePay, CardName: '삼성 새 카드', paymentMethodId: 'new' });
  await UserStore.registerNicePayBilling(...form);
  // The third answer has card code 04 like the first, so it replaces that entry and moves to the
  // end. The second has code 02 and stays.
  expect(names()).toEqual(['국민', '삼성 새 카드']);
  // The latest card also becomes the representative one. `pgCompany` isn't part of the mocked
  // answer, so the store has to add it.
  expect(UserStore.userInfo.representativeCardInfo).toMatchObject({
    paymentMethodId: 'new',
    pgCompany: 'nice-pay',
  });

  register.mockResolvedValue({ ResultCode: 'F113', ResultMsg: '유효기간 오류' });
  // A refusal is returned to the caller instead of being thrown.
  expect(await UserStore.registerNicePayBilling(...form)).toMatchObject({ ResultCode: 'F113' });
  expect(names()).toHaveLength(2);

  // Payple returns the card's name URL-encoded.
  const registerPayple = spy('registerPaypleBilling').mockResolvedValue({
    status: 200,
    data: { ...numbers, cardName: '신한', paymentMethodId: 'payple' },
  });
  // This is 신한 in percent-encoded UTF-8, three bytes per syllable. The backend must receive the
  // decoded name.
  const cardName = '%EC%8B%A0%ED%95%9C';
  await UserStore.registerPaypleBilling({ pid: 'payer', cardNum: '1234****5678', cardName });
  expect(registerPayple).toHaveBeenCalledWith('payer', '1234****5678', '신한');
  expect(names()).toEqual(['국민', '삼성 새 카드', '신한']);
  spy('registerTossPayBilling').mockResolvedValue({
    ...numbers,
    authenticatedAt: 'now',
    cardCompany: '현대',
    paymentMethodId: 'toss',
  });
  await UserStore.registerTossPayBilling('1234000000005678', '30', '12', '900101', '00');
  // Registering with Toss leaves only the new card: the three earlier entries are gone.
  expect(names()).toEqual(['현대']);

  const choose = spy('registerRepresentativeCardInfoForMultiplePGs');
  choose.mockResolvedValue({ status: 200 });
  await UserStore.uploadUserRepresentativeCardInfo();
  // Comparing the whole call list also proves that the choice was sent exactly once.
  expect(choose.mock.calls).toEqual([['toss', '', undefined, '1234', '5678', '현대', 'toss-pay']]);
  // This choice isn't uploaded, so reselecting brings back the card that the backend accepted
  // above.
  UserStore.setUserRepresentativeCardInfo('for one order', '', '', '', '', '');
  UserStore.reselectSavedCard();
  expect(UserStore.userInfo.representativeCardInfo?.paymentMethodId).toBe('toss');

  // Neither this call nor the reload confirms the deletion, as both resolve to `undefined`. The
  // card must therefore stay in the list.
  const remove = spy('deleteNicePayCard');
  spy('loadUserInfo');
  await UserStore.deleteUserCard('toss');
  expect(names()).toEqual(['현대']);

  remove.mockResolvedValue({});
  await UserStore.deleteUserCard('toss');
  // Deleting the last card also clears the representative card, which would otherwise refer to a
  // card that no longer exists.
  expect(UserStore.userInfo).toMatchObject({ cardsInfo: [], representativeCardInfo: undefined });
});

test('after the default address was deleted, another address becomes the default', async () => {
  const save = spy('registerUserDefaultAddress');
  const remove = spy('deleteUserAddress').mockResolvedValue({ status: 200 });
  const send = spy('registerUserAddress').mockResolvedValue({ status: 200 });
  // Only the recipient varies, so two calls with the same recipient register the same address.
  const register = (recipient: string) =>
    UserStore.registerAddress(recipient, '06236', '테헤란로 1', '101호', '01011112222', '', '', '');
  const { addressId: first } = await register('홍길동');
  await register('김철수');
  await register('홍길동');
  const addresses = () => UserStore.userInfo.addressesInfo as AddressInfo[];
  // The second registration of 홍길동 replaces the first and goes to the end, under a new id.
  expect(addresses().map(({ recipient }) => recipient)).toEqual(['김철수', '홍길동']);
  expect(addresses()[1]!.addressId).not.toBe(first);

  send.mockResolvedValue(undefined);
  await register('박영희');
  // Without a response, 박영희 isn't added, and the default stays with the last address that was
  // registered successfully.
  expect(addresses()).toHaveLength(2);
  expect(UserStore.userInfo.defaultAddressInfo).toMatchObject({ recipient: '홍길동' });

  const saved = () => UserStore.userDefaultOrderAddressInfo;
  await UserStore.uploadUserDefaultAddressInfo();
  // The upload got no response, so the address doesn't count as saved yet.
  expect(saved()).toEqual({});
  save.mockResolvedValue({ status: 200 });
  UserStore.reselectSavedAddress();
  // With no saved address to return to, reselecting keeps the current default.
  expect(UserStore.userInfo.defaultAddressInfo).toMatchObject({ recipient: '홍길동' });
  await UserStore.uploadUserDefaultAddressInfo();
  expect(saved()).toMatchObject({ recipient: '홍길동' });
  send.mockResolvedValue({ status: 200 });
  const { addressId: secondId } = await register('홍길동');
  // The saved default must follow the new id, because the entry with the old id has been replaced.
  expect(saved()).toMatchObject({ addressId: secondId });
  // Index 0 is 김철수. This selection is never uploaded, so reselecting returns to 홍길동.
  UserStore.setUserDefaultAddressInfo(addresses()[0]!);
  UserStore.reselectSavedAddress();
  expect(UserStore.userInfo.defaultAddressInfo).toMatchObject({ recipient: '홍길동' });
  await UserStore.deleteUserAddress(addresses()[1]!.addressId);
  expect(UserStore.userInfo.defaultAddressInfo).toMatchObject({ recipient: '김철수' });
  // The remaining address takes over both as the current default and as the saved one.
  expect(saved()).toMatchObject({ recipient: '김철수' });
  await UserStore.deleteUserAddress(addresses()[0]!.addressId);
  // Without addresses, the default is an empty object, not `undefined`.
  expect(UserStore.userInfo.defaultAddressInfo).toEqual({});

  send.mockResolvedValue({ status: 200 });
  const { addressId: remainingId } = await register('박영희');
  remove.mockResolvedValue(undefined);
  await UserStore.deleteUserAddress(remainingId);
  // An unconfirmed deletion keeps the address.
  expect(addresses()).toMatchObject([{ addressId: remainingId }]);
});

test("a failed address change of the previous user doesn't affect the next user", async () => {
  UserStore.setUserDefaultOrderAddressInfo({ addressId: 'former' } as AddressInfo);
  // The mock changes the user while the request is under way. The `await` lets the upload reach
  // its own wait first. Restoring the former address after the 401 would show it to the next user.
  spy('registerUserDefaultAddress').mockImplementation(async () => {
    await Promise.resolve();
    AuthStore.setToken('of the next user');
    UserStore.setUserDefaultOrderAddressInfo({});
    return { status: 401 };
  });
  await UserStore.uploadUserDefaultAddressInfo();
  expect(UserStore.userDefaultOrderAddressInfo).toEqual({});
});

test('shows no error if the response was lost but the address was saved', async () => {
  const address = (addressId: string, fields = {}) => ({ addressId, ...fields }) as AddressInfo;
  // The saved default is `home` and the selected one is `office`, so the upload has a change to
  // send.
  UserStore.changeUserInfo({ _id: 'me', addressesInfo: [address('home'), address('office')] });
  UserStore.setUserDefaultOrderAddressInfo(address('home'));
  UserStore.setUserDefaultAddressInfo(address('office'));
  spy('registerUserDefaultAddress');
  // The reloaded user already has `office` as the default, which shows that the change arrived.
  // The extra postcode proves that the store takes over the reloaded address and not its own copy.
  const defaultAddressInfo = address('office', { postcode: '06236' });
  const data = { ...UserStore.userInfo, defaultAddressInfo };
  spy('loadUserInfo').mockResolvedValue({ status: 200, data });
  await UserStore.uploadUserDefaultAddressInfo();
  expect(ToastStore.toasts).toEqual([]);
  expect(UserStore.userDefaultOrderAddressInfo).toMatchObject(defaultAddressInfo);
});
