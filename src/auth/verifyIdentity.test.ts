/*
 * Tests how the gateway's result, the backend lookup, the screen's params and the status of saving
 * combine into a message and a next step. The backend calls are replaced by spies, and a table
 * runs one verification per row with the one-account rule switched on. Two separate tests cover
 * the polling of the user record and the feature toggle.
 */
import { waitFor } from '@testing-library/react-native';
import { BackendApis } from '../net/BackendApis';
import { UserStore } from '../stores/UserStore';
import { verifyIdentity } from './verifyIdentity';

const response = { imp_uid: 'imp' };
/**
 * The gateway reports success as the string 'true', whereas the lookup below uses a boolean.
 */
const certified = { success: 'true', imp_uid: 'imp' };
const certifiedHere = { success: true, code: 200, response };
/**
 * Carries a response although it isn't successful, because a limited benefit still sends that
 * response on to be saved.
 */
const certifiedByOtherAccount = { success: false, code: 203, response };
const limitedParams = { isLimitedBenefit: true };
/**
 * With this benefit type, status 202 allows the last harvest instead of refusing the benefit.
 */
const harvestParams = { ...limitedParams, benefitType: 'grovio' };
const savingParams = { defaultSuccessHandler: true };

const getSelfAuthenticationInfoByImpId = jest.spyOn(
  BackendApis,
  'getSelfAuthenticationInfoByImpId',
);
const authenticatedInfo = jest.spyOn(BackendApis, 'authenticatedInfo');

beforeEach(() => {
  // Clears the recorded calls but keeps the mocked results, so a test has to set the results it
  // depends on.
  jest.clearAllMocks();
  jest.spyOn(UserStore, 'loadUserInfo').mockResolvedValue(undefined as never);
  // The team flag applies the rule without the AB split. The adult flag makes the polling
  // condition true from the start.
  UserStore.changeUserInfo({ _id: 'user', isVesmaTeam: true, isAdultAuthenticated: true });
  UserStore.setToggles([{ authenticateUsers: true }]);
});

test.each([
  // Columns: title, result of the gateway, lookup in the backend, params of the screen, status of saving the identity,
  // message, next step
  [
    'fails if the gateway reports no success',
    { ...certified, success: undefined },
    certifiedHere,
    {},
    undefined,
    '본인 인증에 실패했어요',
    'back',
  ],
  [
    'fails if the gateway returns no id',
    { success: 'true' },
    certifiedHere,
    {},
    undefined,
    '본인 인증에 실패했어요',
    'back',
  ],
  [
    'fails if the lookup gets no response',
    certified,
    undefined,
    {},
    undefined,
    '다시 시도해주세요 $',
    'back',
  ],
  [
    'shows the code of an unexpected error',
    certified,
    { success: false, code: 7 },
    {},
    undefined,
    '오류 코드: 7',
    'back',
  ],
  [
    "fails if the phone number doesn't match",
    certified,
    { success: false, code: 201 },
    {},
    undefined,
    '번호가 일치하지',
    'back',
  ],
  ['accepts a verified person', certified, certifiedHere, {}, undefined, '성공했어요', 'onSuccess'],
  [
    'fails if another account has verified the person',
    certified,
    certifiedByOtherAccount,
    {},
    undefined,
    '본인 인증에 실패했어요',
    'back',
  ],
  [
    'saves the identity if the params require it',
    certified,
    certifiedHere,
    savingParams,
    201,
    '성공했어요',
    'back',
  ],
  [
    "fails if the identity can't be saved",
    certified,
    certifiedHere,
    savingParams,
    500,
    '오류 코드: 200',
    'back',
  ],
  [
    'allows a limited benefit to the first account of a person',
    certified,
    certifiedHere,
    limitedParams,
    200,
    '성공했어요',
    'onSuccess',
  ],
  [
    'refuses a limited benefit if the lookup finds another account',
    certified,
    certifiedByOtherAccount,
    limitedParams,
    203,
    '이미 다른 계정',
    'backTwice',
  ],
  [
    'refuses a limited benefit if saving finds another account',
    certified,
    certifiedHere,
    limitedParams,
    202,
    '이미 다른 계정',
    'backTwice',
  ],
  [
    'allows the last harvest of a second account',
    certified,
    certifiedHere,
    harvestParams,
    202,
    '이번 작물에 한하여',
    'onSuccess',
  ],
  [
    'fails if saving gets no response',
    certified,
    certifiedHere,
    limitedParams,
    undefined,
    '알 수 없는 오류',
    'back',
  ],
])('%s', async (_title, result, data, params, status, message, next) => {
  // Undefined data stands for a request without any response, so the whole result is undefined and
  // not just its data.
  getSelfAuthenticationInfoByImpId.mockResolvedValue(data && { status: 200, data: data as never });
  authenticatedInfo.mockResolvedValue(status ? { status } : undefined);
  const verdict = await verifyIdentity(result, params);
  // The expected message is a pattern. The `$` in the row without a lookup response asserts that
  // no error code follows the text.
  expect(verdict.message).toMatch(new RegExp(message));
  expect(verdict.next).toBe(next);
  // Saving must happen exactly once for the default handler or a limited benefit, even if the
  // lookup has already found another account. The comparison by identity works because the rows
  // share one constant.
  expect(authenticatedInfo).toHaveBeenCalledTimes(
    params === savingParams || 'isLimitedBenefit' in params ? 1 : 0,
  );
});

test('reloads the user record until it contains the verification', async () => {
  const proofs = (...ids: string[]) => ids.map((impUid) => ({ impUid }));
  const minor = { isAdultAuthenticated: false, selfAuthenticationInfoLogs: proofs('old') };
  // Replaces the adult flag from `beforeEach`, which would end the polling at once. The 'old' log
  // is what later records are compared with.
  UserStore.changeUserInfo(minor);
  const adult = { isAdultAuthenticated: true, selfAuthenticationInfoLogs: proofs('old', 'imp') };
  // The first reload returns an unchanged record, so the polling has to go on to the second. A
  // third reload would find no record left.
  const userRecords = [minor, adult];
  jest
    .mocked(UserStore.loadUserInfo)
    .mockImplementation(async () => UserStore.changeUserInfo(userRecords.shift()!) as never);
  getSelfAuthenticationInfoByImpId.mockResolvedValue({ status: 200, data: certifiedHere });
  await verifyIdentity(certified, {});
  // The verdict is returned without waiting for the polling, so the record may change only later.
  await waitFor(() => expect(UserStore.userInfo.isAdultAuthenticated).toBe(true));
});

test('skips the one-account-per-person check when its feature toggle is off', async () => {
  // Without the toggle even a team member is exempt, so the limited benefit ends in a plain
  // success.
  UserStore.setToggles([]);
  getSelfAuthenticationInfoByImpId.mockResolvedValue({ status: 200, data: certifiedHere });
  expect((await verifyIdentity(certified, limitedParams)).next).toBe('onSuccess');
  expect(authenticatedInfo).not.toHaveBeenCalled();
});
