/*
 * Tests the half-day deals with a real Relay store and a mocked network, and the formatting of the
 * time left. A helper turns a flat list of sections into the backend's answer and renders the
 * display. The tests then move fake time forward or change the answer, and check which requests go
 * out and what stays on the screen.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Suspense } from 'react';
import { RelayEnvironmentProvider } from 'react-relay';
import { Environment, Network, RecordSource, Store } from 'relay-runtime';
import { BackendApis } from '../../net/BackendApis';
import { getHalfDayDealLeftTime } from './TimeAttackSectionRenderer';
import { TimeDealDisplay } from './TimeDealDisplay';

// Two tests install fake timers; without this, later tests would run on a clock that stands still.
afterEach(() => jest.useRealTimers());

/**
 * `__isDisplaySection` is the field by which Relay recognises that a type implements the
 * interface, and `id` is its store key. The display itself looks sections up by `_id`.
 */
const section = (__typename: string, _id: string, more: object = {}) => ({
  __typename,
  __isDisplaySection: __typename,
  id: _id,
  _id,
  ...more,
});

/** Renders the first section and its child sections. */
async function renderDisplay(sections: ReturnType<typeof section>[]) {
  const display = {
    __typename: 'Display',
    id: 'display',
    _id: 'halfDayDealDisplay',
    flatSectionsGroup: { rootSectionIds: [sections[0]!._id], sections },
  };
  // One answer serves both queries: the first load reads `display`, and the reload by id reads
  // `node`.
  const fetchGraphQL = jest.fn<Promise<{ data: object }>, [{ name: string }]>(async () => ({
    data: { display, node: display },
  }));
  const environment = new Environment({
    network: Network.create(fetchGraphQL),
    store: new Store(new RecordSource()),
  });
  await render(
    <RelayEnvironmentProvider environment={environment}>
      <Suspense>
        <TimeDealDisplay enteringComponent="TimeDealScreen" isFrom="TimeDealScreen" />
      </Suspense>
    </RelayEnvironmentProvider>,
  );
  return fetchGraphQL;
}

test("refetches the deal when it ends, even if the phone's clock is wrong", async () => {
  const minute = 60_000;
  // The server's time is 11:55 and the deal ends at 12:00, but the phone already shows 12:05. By
  // the phone's clock, the deal is over before the test begins.
  const start = Date.parse('2026-05-01T11:55:00+09:00');
  jest.useFakeTimers({ now: start + 10 * minute });
  jest.spyOn(BackendApis, 'getCurrentDate').mockImplementation(async () => ({
    status: 200,
    data: new Date(Date.now() - 10 * minute).toISOString(),
  }));
  const countdown = section('TimeAttackSection', 'countdown', {
    uiType: 'halfDayDeal-part1',
    endsAt: new Date(start + 5 * minute).toISOString(),
  });
  const fetchGraphQL = await renderDisplay([countdown]);
  const advanceTime = (milliseconds: number) =>
    act(async () => jest.advanceTimersByTime(milliseconds));
  // The first render uses the phone's clock, the next render uses the server's clock.
  await advanceTime(0);
  await advanceTime(1000);
  screen.getByLabelText('00:04:59');
  // The first render goes by the fast phone clock, so it can already have reported an end. Calls
  // are therefore compared with the count at this point.
  const previousCalls = fetchGraphQL.mock.calls.length;
  // One second has passed, so this reaches exactly 12:00 on the server. The digits are at zero,
  // but no request may go out before the rollover delay is over.
  await advanceTime(5 * minute - 1000);
  screen.getByLabelText('00:00:00');
  expect(fetchGraphQL).toHaveBeenCalledTimes(previousCalls);
  // Only the next request fails. The old countdown must survive that failure.
  fetchGraphQL.mockRejectedValueOnce(new Error('overloaded'));
  await advanceTime(5000);
  expect(fetchGraphQL).toHaveBeenCalledTimes(previousCalls + 1);
  expect(fetchGraphQL.mock.lastCall?.[0].name).toBe('DisplayRendererProvider_DisplayQuery');
  screen.getByLabelText('00:00:00');
  // One more request has to follow within the first minute and none in the second, although the
  // answer still contains the ended deal. This guards against a loop of refetches.
  for (let times = 0; times < 2; times++) {
    await advanceTime(minute);
    expect(fetchGraphQL).toHaveBeenCalledTimes(previousCalls + 2);
  }
});

test('removes an ended deal if the backend has no next deal', async () => {
  jest.useFakeTimers();
  jest
    .spyOn(BackendApis, 'getCurrentDate')
    .mockImplementation(async () => ({ status: 200, data: new Date().toISOString() }));
  const endsAt = new Date(Date.now() + 5000).toISOString();
  const fetchGraphQL = await renderDisplay([
    section('TimeAttackSection', 'countdown', { uiType: 'a', endsAt }),
  ]);
  await act(async () => jest.advanceTimersByTime(0));
  screen.getByText('특가 종료까지');
  // The reload by id now finds no node, so the full query is fetched, and its null display renders
  // nothing.
  fetchGraphQL.mockImplementation(async () => ({ data: { display: null, node: null } }));
  // The 15 seconds cover the 5 that are left of the deal and the rollover delay after it.
  await act(async () => jest.advanceTimersByTime(15_000));
  expect(screen.queryByText('특가 종료까지')).toBeNull();
});

test.each([
  [7_384_000, '02:03:04'],
  [-1, '00:00:00'],
  [Number.NaN, '00:00:00'],
])('formats %i milliseconds as %s', (left, text) => {
  expect(getHalfDayDealLeftTime(left).join(':')).toBe(text);
});

test('renders the children of a division section and skips unknown types', async () => {
  const textStyle = { fontSize: 20, textAlign: 'CENTER', fontWeight: 'W_700' };
  // The division names itself among its children, so a renderer that followed ids blindly would
  // never finish. 'new' has an unknown type and must not stop its siblings from rendering. 'other'
  // is in the flat list, but neither the root ids nor the division refer to it, so it must not
  // appear.
  await renderDisplay([
    section('DivisionSection', 'all', { childrenIds: ['picture', 'new', 'all', 'text'] }),
    section('TextSection', 'text', { text: '반나절만 이 가격', ...textStyle }),
    section('HologramSection', 'new'),
    section('ImageSection', 'picture', { alt: '오전 특가', url: 'http://localhost/a.png' }),
    section('TextSection', 'other', { text: '다른 곳' }),
  ]);
  await screen.findByText('반나절만 이 가격');
  screen.getByLabelText('오전 특가');
  expect(screen.queryByText('다른 곳')).toBeNull();
});
