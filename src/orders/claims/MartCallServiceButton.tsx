import { WideButton } from './WideButton';

/** For marts, which answer questions by phone. */
export const MartCallServiceButton = ({ onPress }: { onPress: () => void }) => (
  <WideButton onPress={onPress} picture="Phone" text="전화로 상품 문의하기" />
);
