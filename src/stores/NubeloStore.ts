import type { LinkParams } from '../net/records/LinkParams';
import { byReference, createStore } from './createStore';

export const NubeloStore = createStore({
  /** Params of the invitation link that the user opened. */
  dynamicLink: byReference<LinkParams | ''>(''),
});
