import type { LinkParams } from '../net/records/LinkParams';
import { byReference, createStore } from './createStore';

export const ViralStore = createStore({
  /** Parameters of the invitation link that led the user to the viral pages. */
  dynamicLink: byReference<LinkParams | ''>(''),
  /** A gift that the viral page opens as soon as it is ready. */
  giftBox: byReference<object | null>(null),
});
