import type { LinkParams } from '../net/records/LinkParams';
import { byReference, createStore } from './createStore';

export const LokriStore = createStore({
  /** Parameters of the invitation link that the user opened. '' once the lottery page has handled them. */
  dynamicLink: byReference<LinkParams | ''>(''),
});
