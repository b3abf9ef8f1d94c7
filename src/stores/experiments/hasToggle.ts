import { UserStore } from '../UserStore';

/** Whether the backend has switched this on. For observers. */
export const hasToggle = (name: string) => UserStore.toggles.some((toggle) => toggle[name]);
