import { toScriptLiteral } from '../../src/text/toScriptLiteral';

export const renderOpenProductScript = (journeyBlock: string) => `<script>
  say({ type: 'ready' });
  const openProduct = (itemId) => {
    if (!window.ReactNativeWebView) return (location.href = '/shop/product/' + itemId);
    const entry = { enteringComponent: ${toScriptLiteral(journeyBlock)}, isFrom: ${toScriptLiteral(journeyBlock)} };
    say({ type: 'navigateToItemDetail', payload: { journeyBlock: ${toScriptLiteral(journeyBlock)}, itemDetailParams: { itemId, ...entry } } });
  };
</script>`;

export const privateListHtml = `<div id="list"></div>
<script>
  document.addEventListener('message', async ({ data }) => {
    const { type, payload } = JSON.parse(data);
    if (type !== 'RES_getUserInfo' || !payload.success) return;
    const answer = await fetch(location.pathname + '/list', { headers: { 'x-access-token': payload.data.token } });
    list.innerHTML = await answer.text();
  });
  say({ type: 'REQ_getUserInfo', id: 1 });
</script>`;
