import { ConnectionHandler, type RecordSourceSelectorProxy } from 'relay-runtime';

const filter = { type: 'PRODUCT' };

/** The questions of a product as its screen holds them. */
export const questionListOf = (productGlobalId: string) =>
  ConnectionHandler.getConnectionID(
    productGlobalId,
    'ProductQuestionScreenBody_Product_questions',
    filter,
  );

/** The product page says how many there are. */
export function changeQuestionCount(
  store: RecordSourceSelectorProxy,
  productGlobalId: string,
  difference: 1 | -1,
) {
  const counted = store.get(productGlobalId)?.getLinkedRecord('questions', { ...filter, first: 0 });
  const count = counted?.getValue('totalCount');
  if (typeof count === 'number') counted!.setValue(count + difference, 'totalCount');
}
