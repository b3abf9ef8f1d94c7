import type { Books } from './books/createBooks';
import { hostedPage, inScript } from './hostedPage';
import type { Feature } from './server/Backend';

/** The shop site's own page of a product, for users whom the gateway sends there. */
export const shopPages = ({ products }: Books): Feature => ({
  rest: {
    'GET /shop/product/:itemId': ({ params, query }) => {
      const title = products.with(params.itemId)?.title ?? '상품을 찾을 수 없어요';
      return hostedPage(
        '주미보 상품',
        `<h1 id="title"></h1><pre id="data"></pre>
<script>
  document.getElementById('title').textContent = ${inScript(title)};
  document.getElementById('data').textContent = ${inScript(query.data)};
</script>`,
      );
    },
  },
});
