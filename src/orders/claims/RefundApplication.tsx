import { useState } from 'react';
import { useRouteParams } from '../../navigation/useRouteParams';
import { ScreenMessage } from '../../ui/screens/ScreenMessage';
import { CancelRequestForm } from './CancelRequestForm';
import { ReturnRequestForm } from './ReturnRequestForm';

export function RefundApplication() {
  // If the refund has changed, the form continues with the updated order from the backend.
  const [order, setOrder] = useState(useRouteParams('RefundApplication').item);
  if (!order)
    return <ScreenMessage text="주문/배송에서 다시 찾아주세요." title="주문을 찾을 수 없어요" />;
  const Form = ['shipping', 'pre-shipping'].includes(order.status ?? '')
    ? CancelRequestForm
    : ReturnRequestForm;
  return <Form onRefundChanged={setOrder} order={order} />;
}
