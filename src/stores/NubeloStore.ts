import type { LinkParams } from '../net/records/LinkParams';
import { byReference, createStore } from './createStore';

export const NubeloStore = createStore({
  /** The invitation link through which the user came. '' once the service's page has handled it. */
  dynamicLink: byReference<LinkParams | ''>(''),
});
