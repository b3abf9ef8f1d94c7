import { AppConfig } from '../config/AppConfig';
import { reportFailure } from '../platform/crashReporter';
import { osVersion, userAgent } from '../platform/device';
import { newId } from '../platform/newId';
import type { AppSessionCore } from './AppSessionCore';
import { type CommonLogRequest, dockraLogApi } from './dockraLogApi';
import { redactLogRecord } from './redactLogRecord';
import { SimplePubSub } from './SimplePubSub';

type Properties = Record<string, unknown>;

export interface AnalyticsEvent {
  type: string;
  payload?: Properties;
  serviceName?: string;
}

/** The fields of a navigation route that are logged with every event. */
export interface AnalyticsRoute {
  key: string;
  name: string;
  params?: { previous_screen_name?: string; previous_screen_component?: string };
}

export interface AnalyticsDeviceInfo {
  deviceType: string;
  userAgent: string;
  osName: string;
  osVersion: string;
  versionName: string;
}

interface EventContext {
  route: AnalyticsRoute;
}

/** Sends events to the log service, and queues them until the user is known. */
export class AnalyticsCore {
  private readonly readiness = new SimplePubSub(false);
  private userId: string | null = null;
  private userProperties: Properties = {};
  private queue: { event: AnalyticsEvent; context: EventContext }[] = [];
  private deviceInfo?: AnalyticsDeviceInfo;

  constructor(private readonly sessionCore: AppSessionCore) {
    this.readiness.subscribe((isReady) => isReady && this.flush());
  }

  setUserProperty({ userId, userProperties }: { userId: string; userProperties: Properties }) {
    this.userId = userId;
    this.userProperties = userProperties;
    this.ready();
  }

  updateUserProperty(properties: Properties) {
    this.userProperties = { ...this.userProperties, ...properties };
  }

  ready() {
    this.readiness.next(true);
  }

  /** Forgets the user. New events are queued until the next user is set. */
  clear() {
    this.readiness.next(false);
    this.userId = null;
    this.userProperties = {};
  }

  async getDeviceInfo(): Promise<AnalyticsDeviceInfo> {
    this.deviceInfo ??= {
      deviceType: 'android',
      userAgent: await userAgent(),
      osName: 'android',
      osVersion: osVersion(),
      versionName: AppConfig.codePushVersion,
    };
    return this.deviceInfo;
  }

  getSessionId(): Promise<string> {
    return this.sessionCore.getSessionId();
  }

  /** Never rejects, because callers don't wait for logs. */
  async logEvent(event: AnalyticsEvent, context: EventContext): Promise<void> {
    if (!this.readiness.value) {
      this.queue.push({ event, context });
      return;
    }
    const record = await this.buildRecord(event, context.route).catch(() => undefined);
    if (!record) return;
    try {
      await dockraLogApi.logs({ commonLogRequest: record, xEventType: record.eventType });
    } catch (error) {
      // Reports only the event's type, because the other fields may contain personal data.
      reportFailure(error, { eventType: record.eventType });
    }
  }

  private flush() {
    const queued = this.queue;
    this.queue = [];
    for (const { event, context } of queued) this.logEvent(event, context);
  }

  private async buildRecord(
    { type, payload, serviceName = 'zumivo' }: AnalyticsEvent,
    { key, name, params }: AnalyticsRoute,
  ): Promise<CommonLogRequest> {
    const [deviceInfo, sessionId] = await Promise.all([this.getDeviceInfo(), this.getSessionId()]);
    // The screen's name and key may contain a hosted page's URL, so they are redacted too.
    return redactLogRecord({
      ...deviceInfo,
      screenName: name,
      previousScreenName: params?.previous_screen_name,
      previousScreenComponent: params?.previous_screen_component,
      screenId: key,
      sessionId,
      userId: this.userId ?? undefined,
      clientEventTime: Date.now(),
      eventId: newId(),
      eventType: type,
      eventProperties: payload,
      userProperties: this.userProperties,
      serviceName,
    });
  }
}
