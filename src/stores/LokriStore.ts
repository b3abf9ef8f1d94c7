import type { LinkParams } from '../net/records/LinkParams';
import { byReference, createStore } from './createStore';

export const LokriStore = createStore({
  /** The invitation link through which the user came. '' once the lottery page has handled it. */
  dynamicLink: byReference<LinkParams | ''>(''),
});
