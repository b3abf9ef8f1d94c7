import { AppConfig } from '../config/AppConfig';
import { withToken } from '../net/send';
import { LogsControllerApi } from './LogServiceApi';

export * from './logRecords';

export const dockraLogApi = new LogsControllerApi({
  get basePath() {
    return AppConfig.dockraUrl;
  },
  middleware: [{ pre: ({ url, init }) => ({ url, init: withToken(init) }) }],
});
