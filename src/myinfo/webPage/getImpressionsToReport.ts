import { AB } from '../../stores/experiments/AB';
import { UserStore } from '../../stores/UserStore';
import { ImpressionStore, type ListImpressions } from './ImpressionStore';

function isSwitchedOn() {
  const { isVesmaTeam, _id } = UserStore.userInfo;
  const toggle = UserStore.toggles.find(({ impressionLoggingV1 }) => impressionLoggingV1 === true);
  if (!toggle) return false;
  return isVesmaTeam || AB(_id, toggle.testName, toggle.abRatio ?? [100]) === 'b';
}

/**
 * Returns the impressions of a list. If a product appears several times in a row, only its first impression is
 * included.
 */
export function getImpressionsToReport(impressionKey: string): ListImpressions | undefined {
  const record = isSwitchedOn() && ImpressionStore.getImpression(impressionKey);
  if (!record || record.impressionDetails.length === 0) return undefined;
  const leftAt = new Date();
  return {
    ...record,
    impressionDetails: record.impressionDetails
      .filter(({ itemId }, index, all) => itemId !== all[index - 1]?.itemId)
      .map((detail) => ({ ...detail, leftAt })),
  };
}
