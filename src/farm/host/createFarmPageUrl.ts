import { AppConfig } from '../../config/AppConfig';
import type { ParamsOf } from '../../navigation/RouteParams';

const forwardedParams = [
  'shareType',
  'zumivoInvitorId',
  'phoneNumber',
  'indexNumber',
  'lastVisitedGganbuId',
] as const;

/** Encodes the params, so that a link can't run commands of the app, such as `#closeGame`. */
export function createFarmPageUrl(params: Partial<ParamsOf<'GrovioMain'>>): string {
  const { isAlreadyExist, itemType, enteringType = 'normal', wateringInvitorId } = params;
  const pairs: [string, unknown][] = [
    // The page expects `itemType` in each URL, even if the user has no crop.
    ['itemType', itemType ?? 'undefined'],
    ['enteringType', enteringType],
    ['wateringInvitorId', wateringInvitorId],
    ['randomNumber', Math.random().toString(36).slice(2, 10)],
    ...forwardedParams.map((name): [string, unknown] => [name, params[name]]),
  ];
  const query = pairs
    .filter(([, value]) => value !== undefined && value !== '')
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`)
    .join('&');
  return `${AppConfig.grovioUrl}/${isAlreadyExist ? '' : 'selectFarm'}?${query}`;
}
