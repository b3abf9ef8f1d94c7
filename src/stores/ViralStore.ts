import type { LinkParams } from '../net/records/LinkParams';
import { byReference, createStore } from './createStore';

export const ViralStore = createStore({
  /** The invitation by which the user came to the viral pages. */
  dynamicLink: byReference<LinkParams | ''>(''),
  /** A present that their page is to open. */
  giftBox: byReference<object | null>(null),
});
