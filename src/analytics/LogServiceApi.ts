import { type RequestOptions, send } from '../net/send';
import {
  type CommonLogRequest,
  CommonLogRequestToJSON,
  type InteractionLogRequest,
  InteractionLogRequestToJSON,
  type LegacyLogRequest,
  LegacyLogRequestToJSON,
} from './logRecords';

export interface OutgoingRequest {
  url: string;
  init: RequestOptions;
}

export interface Configuration {
  basePath: string;
  middleware?: { pre: (request: OutgoingRequest) => OutgoingRequest }[];
}

export class RequiredError extends Error {
  constructor(
    readonly field: string,
    operation: string,
  ) {
    super(`Required parameter "${field}" was null or undefined when calling ${operation}().`);
  }
}

export class VoidApiResponse {
  constructor(readonly raw: Response) {}

  async value(): Promise<void> {}
}

export class BaseAPI {
  constructor(private readonly configuration: Configuration) {}

  protected async post(
    path: string,
    body: object,
    headers: Record<string, string> = {},
    options: RequestOptions = {},
  ): Promise<VoidApiResponse> {
    const { basePath, middleware = [] } = this.configuration;
    const request: OutgoingRequest = {
      url: basePath + path,
      init: {
        ...options,
        method: 'POST',
        headers: { 'Content-Type': 'application/json;charset=UTF-8', ...headers },
        body: JSON.stringify(body),
      },
    };
    const { url, init } = middleware.reduce((current, { pre }) => pre(current), request);
    const response = await send(url, init);
    if (!response.ok) throw new Error(`The log service responded with HTTP ${response.status}.`);
    return new VoidApiResponse(response);
  }
}

export class LogsControllerApi extends BaseAPI {
  async logsRaw(
    { commonLogRequest, xEventType }: { commonLogRequest: CommonLogRequest; xEventType?: string },
    options?: RequestOptions,
  ) {
    if (commonLogRequest == null) throw new RequiredError('commonLogRequest', 'logs');
    const headers: Record<string, string> =
      xEventType == null ? {} : { 'X-Event-Type': String(xEventType) };
    return this.post('/api/v1/logs', CommonLogRequestToJSON(commonLogRequest), headers, options);
  }

  async logs(...request: Parameters<LogsControllerApi['logsRaw']>): Promise<void> {
    await this.logsRaw(...request);
  }
}

export class ImpressionLogsControllerApi extends BaseAPI {
  async logImpressionRaw(
    { interactionLogRequest }: { interactionLogRequest: InteractionLogRequest },
    options?: RequestOptions,
  ) {
    if (interactionLogRequest == null) {
      throw new RequiredError('interactionLogRequest', 'logImpression');
    }
    const body = InteractionLogRequestToJSON(interactionLogRequest);
    return this.post('/api/v1/logs/impression', body, {}, options);
  }

  async logImpression(
    ...request: Parameters<ImpressionLogsControllerApi['logImpressionRaw']>
  ): Promise<void> {
    await this.logImpressionRaw(...request);
  }
}

export class LegacyLogControllerApi extends BaseAPI {
  async logLegacyRaw(
    { legacyLogRequest }: { legacyLogRequest: LegacyLogRequest },
    options?: RequestOptions,
  ) {
    if (legacyLogRequest == null) throw new RequiredError('legacyLogRequest', 'logLegacy');
    return this.post('/api/v1/logs/legacy', LegacyLogRequestToJSON(legacyLogRequest), {}, options);
  }

  async logLegacy(...request: Parameters<LegacyLogControllerApi['logLegacyRaw']>): Promise<void> {
    await this.logLegacyRaw(...request);
  }
}
