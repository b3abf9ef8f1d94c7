import type { LinkParams } from '../net/records/LinkParams';
import { byReference, createStore } from './createStore';

export const NubeloStore = createStore({
  /** The invitation by which the user came, until the service's page has dealt with it. */
  dynamicLink: byReference<LinkParams | ''>(''),
});
