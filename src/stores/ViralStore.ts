import type { LinkParams } from '../net/records/LinkParams';
import { byReference, createStore } from './createStore';

export const ViralStore = createStore({
  /** Params of the invitation link that the user opened. */
  dynamicLink: byReference<LinkParams | ''>(''),
  /** A gift that `ViralScreen` sends to its page. */
  giftBox: byReference<object | null>(null),
});
