import { toScriptLiteral } from '../../src/text/toScriptLiteral';

/** In the application a press opens the native page of the product, on the journey of this one. */
export const renderOpenProductScript = (journeyBlock: string) => `<script>
  say({ type: 'ready' });
  const openProduct = (itemId) => {
    if (!window.ReactNativeWebView) return (location.href = '/shop/product/' + itemId);
    const entry = { enteringComponent: ${toScriptLiteral(journeyBlock)}, isFrom: ${toScriptLiteral(journeyBlock)} };
    say({ type: 'navigateToItemDetail', payload: { journeyBlock: ${toScriptLiteral(journeyBlock)}, itemDetailParams: { itemId, ...entry } } });
  };
</script>`;

/** What only the user may see: the application tells the page whose session it is, and the page asks for its "/list". */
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
