import { createRecordCodec, isoDate, optional, readOnly, required } from './createRecordCodec';

type JsonObject = Record<string, unknown>;

export interface CommonLogRequest {
  serviceName?: string;
  eventProperties?: JsonObject;
  /** Milliseconds since the epoch. */
  clientEventTime: number;
  userId?: string;
  screenName: string;
  previousScreenName?: string;
  previousScreenComponent?: string;
  deviceType: string;
  userAgent: string;
  eventId: string;
  eventType: string;
  osName: string;
  osVersion: string;
  sessionId: string;
  /** The key of the screen's route. For a screen within a web page, the page sends the key. */
  screenId: string;
  versionName: string;
  userProperties?: JsonObject;
}

const commonLogRequest = createRecordCodec<CommonLogRequest>({
  serviceName: optional,
  eventProperties: optional,
  clientEventTime: required,
  userId: optional,
  screenName: required,
  previousScreenName: optional,
  previousScreenComponent: optional,
  deviceType: required,
  userAgent: required,
  eventId: required,
  eventType: required,
  osName: required,
  osVersion: required,
  sessionId: required,
  screenId: required,
  versionName: required,
  userProperties: optional,
});
// All `…FromJSON` and `instanceOf…` functions are unused so far, but kept on purpose (see CONTRIBUTING.md).
export const CommonLogRequestFromJSON = commonLogRequest.fromJson;
export const CommonLogRequestToJSON = commonLogRequest.toJson;
export const instanceOfCommonLogRequest = commonLogRequest.isComplete;

export interface InteractionLogRequest {
  impressionLog: unknown;
  uniqueId: string;
  userId: string;
  impressionKey: string;
  actionType?: string;
  loggedAt: Date;
}

const interactionLogRequest = createRecordCodec<InteractionLogRequest>({
  impressionLog: required,
  uniqueId: readOnly,
  userId: required,
  impressionKey: required,
  actionType: optional,
  loggedAt: isoDate,
});
export const InteractionLogRequestFromJSON = interactionLogRequest.fromJson;
export const InteractionLogRequestToJSON = interactionLogRequest.toJson;
export const instanceOfInteractionLogRequest = interactionLogRequest.isComplete;

export interface LegacyLogRequest {
  collection: unknown;
  data: unknown;
}

const legacyLogRequest = createRecordCodec<LegacyLogRequest>({
  collection: required,
  data: required,
});
export const LegacyLogRequestFromJSON = legacyLogRequest.fromJson;
export const LegacyLogRequestToJSON = legacyLogRequest.toJson;
export const instanceOfLegacyLogRequest = legacyLogRequest.isComplete;

/** An event sent between servers. Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export interface S2SLogRequest {
  eventId: string;
  eventTime: unknown;
  eventType: string;
  serviceName: string;
  userAgent: string;
  deviceType?: string;
  userId: string;
  userProperties: JsonObject;
  eventProperties?: JsonObject;
}

const s2sLogRequest = createRecordCodec<S2SLogRequest>({
  eventId: required,
  eventTime: required,
  eventType: required,
  serviceName: required,
  userAgent: required,
  deviceType: optional,
  userId: required,
  userProperties: required,
  eventProperties: optional,
});
export const S2SLogRequestFromJSON = s2sLogRequest.fromJson;
export const S2SLogRequestToJSON = s2sLogRequest.toJson;
export const instanceOfS2SLogRequest = s2sLogRequest.isComplete;

export interface ErrorResponse {
  errorMessage: string;
}

const errorResponse = createRecordCodec<ErrorResponse>({ errorMessage: required });
export const ErrorResponseFromJSON = errorResponse.fromJson;
export const ErrorResponseToJSON = errorResponse.toJson;
export const instanceOfErrorResponse = errorResponse.isComplete;
