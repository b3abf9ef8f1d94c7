import { AppConfig } from '../config/AppConfig';
import { AuthStore } from '../stores/AuthStore';
import { LogsControllerApi, type OutgoingRequest } from './LogServiceApi';

export * from './logRecords';

const withToken = ({ url, init }: OutgoingRequest): OutgoingRequest => ({
  url,
  init: { ...init, headers: { ...init.headers, 'x-access-token': AuthStore.token } },
});

/** Vesma's log service. */
export const dockraLogApi = new LogsControllerApi({
  get basePath() {
    return AppConfig.dockraUrl;
  },
  middleware: [{ pre: withToken }],
});
