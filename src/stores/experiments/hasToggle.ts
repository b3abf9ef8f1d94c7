import { UserStore } from '../UserStore';

/** Returns whether the backend has turned on a feature. Use it in an `observer`. */
export const hasToggle = (name: string) => UserStore.toggles.some((toggle) => toggle[name]);
