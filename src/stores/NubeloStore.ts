import type { LinkParams } from '../net/records/LinkParams';
import { byReference, createStore } from './createStore';

export const NubeloStore = createStore({
  /** Parameters of the invitation link that the user opened. '' once the service's page has handled them. */
  dynamicLink: byReference<LinkParams | ''>(''),
});
