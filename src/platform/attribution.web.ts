import type * as Android from './attribution';

export const attributionId: typeof Android.attributionId = async () => undefined;
