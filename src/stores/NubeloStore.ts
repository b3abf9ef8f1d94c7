import type { LinkParams } from '../net/records/LinkParams';
import { byReference, createStore } from './createStore';

export const NubeloStore = createStore({
  /** '' once the web page has handled the invitation link. */
  dynamicLink: byReference<LinkParams | ''>(''),
});
