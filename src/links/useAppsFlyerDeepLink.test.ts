import { renderHook } from '@testing-library/react-native';
import * as attribution from '../platform/attribution';
import * as arrivingLinks from './pendingLink';
import { useAppsFlyerDeepLink } from './useAppsFlyerDeepLink';

const start = jest.spyOn(attribution, 'startAttribution').mockReturnValue(() => {});
const opened = jest.spyOn(arrivingLinks, 'receiveLink').mockResolvedValue();
const ofInstallation = jest.spyOn(arrivingLinks, 'receiveDeferredLink').mockResolvedValue();

const link = 'zumivo://appLink/?shareType=itemShare';
const first = { is_first_launch: 'true' };
test.each<[string, 0 | 1, attribution.AttributionEvent, [string[], string[]]]>([
  ['opens the app', 0, { data: { deep_link_value: link } }, [[link], []]],
  ['is in the field link', 0, { data: { link, af_dp: 'other' } }, [[link], []]],
  ['led to the installation', 0, { isDeferred: true, data: { af_dp: link } }, [[], [link]]],
  ['was not found', 0, { deepLinkStatus: 'NOT_FOUND', data: { af_dp: link } }, [[], []]],
  ['arrives with the first launch', 1, { data: { ...first, af_dp: link } }, [[], [link]]],
  [
    'arrives again at a later launch',
    1,
    { data: { is_first_launch: 'false', af_dp: link } },
    [[], []],
  ],
])('handles a link of the attribution service that %s', (_label, listener, event, links) => {
  renderHook(useAppsFlyerDeepLink);
  start.mock.lastCall![listener](event);
  expect([opened, ofInstallation].map(({ mock }) => mock.calls.flat())).toEqual(links);
});
