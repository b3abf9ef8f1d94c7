import { waitFor } from '@testing-library/react-native';
import { BackendApis } from '../net/BackendApis';
import { UserStore } from '../stores/UserStore';
import { verifyIdentity } from './verifyIdentity';

const response = { imp_uid: 'imp' };
const certified = { success: 'true', imp_uid: 'imp' };
const found = { success: true, code: 200, response };
const elsewhere = { success: false, code: 203, response };
const limited = { isLimitedBenefit: true };
const harvest = { ...limited, benefitType: 'grovio' };
const kept = { defaultSuccessHandler: true };

const lookUp = jest.spyOn(BackendApis, 'getSelfAuthenticationInfoByImpId');
const upload = jest.spyOn(BackendApis, 'authenticatedInfo');

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(UserStore, 'loadUserInfo').mockResolvedValue(undefined as never);
  UserStore.changeUserInfo({ _id: 'user', isVesmaTeam: true, isAdultAuthenticated: true });
  UserStore.setToggles([{ authenticateUsers: true }]);
});

test.each([
  // What the gateway says, what the backend finds, what the caller wants, the answer to the upload
  [{ ...certified, success: undefined }, found, {}, undefined, '본인 인증에 실패했어요', 'back'],
  [{ success: 'true' }, found, {}, undefined, '본인 인증에 실패했어요', 'back'],
  [certified, undefined, {}, undefined, '다시 시도해주세요 $', 'back'],
  [certified, { success: false, code: 7 }, {}, undefined, '오류 코드: 7', 'back'],
  [certified, { success: false, code: 201 }, {}, undefined, '번호가 일치하지', 'back'],
  [certified, found, {}, undefined, '성공했어요', 'onSuccess'],
  [certified, elsewhere, {}, undefined, '본인 인증에 실패했어요', 'back'],
  [certified, found, kept, 201, '성공했어요', 'back'],
  [certified, found, kept, 500, '오류 코드: 200', 'back'],
  [certified, found, limited, 200, '성공했어요', 'onSuccess'],
  [certified, elsewhere, limited, 203, '이미 다른 계정', 'backTwice'],
  [certified, found, limited, 202, '이미 다른 계정', 'backTwice'],
  [certified, found, harvest, 202, '이번 작물에 한하여', 'onSuccess'],
  // Nobody is left without a word when the backend keeps silent.
  [certified, found, limited, undefined, '알 수 없는 오류', 'back'],
])('%j, %j, %j, %j: %s', async (result, data, params, status, message, next) => {
  lookUp.mockResolvedValue(data && { status: 200, data: data as never });
  upload.mockResolvedValue(status ? { status } : undefined);
  const verdict = await verifyIdentity(result, params);
  expect(verdict.message).toMatch(new RegExp(message));
  expect(verdict.next).toBe(next);
  expect(upload).toHaveBeenCalledTimes(params === kept || 'isLimitedBenefit' in params ? 1 : 0);
});

test('who proved to be a minor and now is an adult is known as one, though the first answer lags', async () => {
  const proofs = (...ids: string[]) => ids.map((impUid) => ({ impUid }));
  const minor = { isAdultAuthenticated: false, selfAuthenticationInfoLogs: proofs('old') };
  UserStore.changeUserInfo(minor);
  const adult = { isAdultAuthenticated: true, selfAuthenticationInfoLogs: proofs('old', 'imp') };
  const answers = [minor, adult];
  jest
    .mocked(UserStore.loadUserInfo)
    .mockImplementation(async () => UserStore.changeUserInfo(answers.shift()!) as never);
  lookUp.mockResolvedValue({ status: 200, data: found });
  await verifyIdentity(certified, {});
  await waitFor(() => expect(UserStore.userInfo.isAdultAuthenticated).toBe(true));
});

test('a benefit for one account is given freely until the rule begins', async () => {
  UserStore.setToggles([]);
  lookUp.mockResolvedValue({ status: 200, data: found });
  expect((await verifyIdentity(certified, limited)).next).toBe('onSuccess');
  expect(upload).not.toHaveBeenCalled();
});
