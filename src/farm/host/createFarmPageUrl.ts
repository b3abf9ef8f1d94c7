import { AppConfig } from '../../config/AppConfig';
import type { ParamsOf } from '../../navigation/RouteParams';

const forwardedParams = [
  'shareType',
  'zumivoInvitorId',
  'phoneNumber',
  'indexNumber',
  'lastVisitedGganbuId',
] as const;

/**
 * The address of the game's page, with how the user came there. Each value is encoded: a link can bring any, and the
 * application obeys commands in that address.
 */
export function createFarmPageUrl(params: Partial<ParamsOf<'GrovioMain'>>): string {
  const { isAlreadyExist, itemType, enteringType = 'normal', wateringInvitorId } = params;
  const pairs: [string, unknown][] = [
    // The page expects it in any case.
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
