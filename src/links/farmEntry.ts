import { BackendApis } from '../net/BackendApis';

/** The farming game opens with the user's running game, or else with the choice of a first plant. Nothing when it does not answer. */
export async function farmEntry() {
  const answer = await BackendApis.getSpecificOngoingGrovioInfo({
    fieldsProjected: JSON.stringify({ itemType: 1 }),
  });
  if (answer?.status !== 200) return undefined;
  const { _id, itemType } = answer.data ?? {};
  return _id ? { isAlreadyExist: true, itemType } : { isAlreadyExist: false };
}
