export interface ImpressionDetail {
  itemId: string;
  [fact: string]: unknown;
}

export interface ImpressionLog {
  userId?: string;
  isFrom?: string;
  /** The backend path that returned the products. */
  originAPI?: string;
  originMissionType?: string | null;
  impressionDetails?: ImpressionDetail[];
}

export interface ListImpressions extends ImpressionLog {
  impressionKey: string;
  impressionDetails: ImpressionDetail[];
  loggedAt?: Date;
}

interface ImpressionKeyRecord {
  isFrom: string;
  userId: string;
  impressionKey: string;
}

class Impressions {
  private readonly keys: ImpressionKeyRecord[] = [];
  private readonly store = new Map<string, ListImpressions>();

  pushImpressionKey = (isFrom: string, userId: string, impressionKey: string) => {
    this.keys.push({ isFrom, userId, impressionKey });
  };
  popImpressionKey = () => this.keys.pop();
  hasImpressionKey = () => this.keys.length > 0;
  getImpressionKey = (isFrom: string, userId: string) =>
    this.keys.find((entry) => entry.isFrom === isFrom && entry.userId === userId);

  /** Creates a record, or adds the impressions to the existing record with the same key. */
  createImpression = (impressionKey: string, log: ImpressionLog) => {
    const { userId, impressionDetails = [] } = this.getImpression(impressionKey) ?? {};
    this.store.set(impressionKey, {
      impressionKey,
      userId: userId ?? log.userId,
      impressionDetails: [...impressionDetails, ...(log.impressionDetails ?? [])],
      isFrom: log.isFrom,
      originAPI: log.originAPI,
      originMissionType: log.originMissionType ?? null,
      loggedAt: new Date(),
    });
  };
  addImpressionDetails = (impressionKey: string, details: ImpressionDetail[]) => {
    const record = this.getImpression(impressionKey) ?? { impressionKey, impressionDetails: [] };
    const impressionDetails = [...record.impressionDetails, ...details];
    this.store.set(impressionKey, { ...record, impressionDetails });
  };
  getImpression = (impressionKey: string) => this.store.get(impressionKey);
  getImpressionDetailsSize = (impressionKey: string) =>
    this.getImpression(impressionKey)?.impressionDetails.length ?? 0;
  resetImpressions = (impressionKey: string) => {
    const record = this.getImpression(impressionKey);
    if (record) this.store.set(impressionKey, { ...record, impressionDetails: [] });
  };
}

export const ImpressionStore = new Impressions();
