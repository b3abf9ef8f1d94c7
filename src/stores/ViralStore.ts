import type { LinkParams } from '../net/records/LinkParams';
import { byReference, createStore } from './createStore';

export const ViralStore = createStore({
  /** The invitation link through which the user came to the viral pages. */
  dynamicLink: byReference<LinkParams | ''>(''),
  /** A gift that the viral pages have to open. */
  giftBox: byReference<object | null>(null),
});
