import { AppConfig } from '../../config/AppConfig';
import { toScriptLiteral } from '../../text/toScriptLiteral';

/** The app reads the result from this URL, and doesn't load the page. */
export const gatewayResultUrl = `${AppConfig.webUrl}/payment/result`;

export type GatewayService = 'request_pay' | 'certification';

/** Timeout for loading the gateway's script. */
const timeoutMs = 20_000;

/** Returns a page that runs the gateway's script. If the script fails, the page reports a failure. */
export const gatewayHtml = (service: GatewayService, request: object) => `<!doctype html>
<html lang="ko"><head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<script>
  const finish = (result) => location.replace(
    ${toScriptLiteral(gatewayResultUrl)} + '?' + new URLSearchParams({ imp_success: result.success, ...result }));
  const giveUp = () => finish({ success: false, error_msg: 'The gateway script failed to load.' });
  const timer = setTimeout(giveUp, ${timeoutMs});
</script>
<script src=${toScriptLiteral(AppConfig.gatewayScriptUrl)} onerror="giveUp()"></script>
</head><body><script>
  clearTimeout(timer);
  try {
    IMP.init(${toScriptLiteral(AppConfig.impCode)});
    IMP.${service}(${toScriptLiteral({ ...request, m_redirect_url: gatewayResultUrl })}, finish);
  } catch (error) {
    giveUp();
  }
</script></body></html>`;
