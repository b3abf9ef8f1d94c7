import type { RequestParameters } from 'relay-runtime';
import { testBackend } from '../../backend/startTestBackend';
import { reportFailure } from '../platform/crashReporter';
import { fetchFunction, MissingPriceError } from './relayEnvironment';
import { requestSession } from './requestSession';

jest.mock('../platform/crashReporter', () => ({ reportFailure: jest.fn() }));

const backend = testBackend();
let token: string;
beforeAll(async () => {
  requestSession.token = () => token;
});

const signIn = async (userName: string) => {
  const data = await backend.simulate('user', { userName });
  return data.token;
};
const requestUser = () =>
  fetchFunction(
    {
      operationKind: 'query',
      name: 'Name',
      text: 'query Name { me { name } }',
    } as RequestParameters,
    { typed: '01012345678' },
  ).toPromise();

test('sends a query again if another user signs in before the response arrives', async () => {
  token = await signIn('손님');
  const userToken = await signIn('회원');
  await backend.callLocalApi('rules', { path: '/bff/graphql', delayMs: 200, times: 1 });
  const pendingResult = requestUser();
  token = userToken;
  expect(await pendingResult).toMatchObject({ data: { me: { name: '회원' } } });
});

test('a query fails if a top-level field has failed', async () => {
  const rule = { path: '/bff/graphql', times: 1 };
  const errors = [{ message: 'timeout' }];
  await backend.callLocalApi('rules', { ...rule, body: { data: { me: null }, errors } });
  await expect(requestUser()).rejects.toThrow('timeout');
  const inList = { message: 'timeout', path: ['products', 0, 'variantGroups', 'dealVariantGroup'] };
  for (const body of [
    { data: { me: { name: null } }, errors },
    { data: { me: null } },
    { data: { products: [{}] }, errors: [inList] },
  ]) {
    await backend.callLocalApi('rules', { ...rule, body });
    expect(await requestUser()).toEqual(body);
  }
});

test('a product query fails if an error has removed a price from the response', async () => {
  const groups = ['product', 'variantGroups'];
  const variant = { teamPurchasePrice: null };
  const original = { originalVariantGroup: { variants: [variant] } };
  for (const [path, variantGroups] of [
    [[...groups, 'dealVariantGroup'], { dealVariantGroup: null }],
    [[...groups, 'originalVariantGroup', 'variants', 0, 'teamPurchasePrice'], original],
    // An error in the non-null field `mongoItemId` removes the whole `dealV3VariantGroup`.
    [[...groups, 'dealV3VariantGroup', 'variants', 0, 'mongoItemId'], { dealV3VariantGroup: null }],
  ]) {
    const body = { data: { product: { variantGroups } }, errors: [{ message: 'timeout', path }] };
    await backend.callLocalApi('rules', { path: '/bff/graphql', times: 1, body });
    await expect(requestUser()).rejects.toThrow(MissingPriceError);
  }
});

test('the report of an unreadable response names the query, but not its variables', async () => {
  await backend.callLocalApi('rules', { path: '/bff/graphql', status: 502, body: '<html>' });
  await expect(requestUser()).rejects.toThrow('Failed to parse response from server: ');
  expect(reportFailure).toHaveBeenCalledWith(expect.anything(), { query: 'Name', status: 502 });
});
