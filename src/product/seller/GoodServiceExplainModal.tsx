import { pictureUrls } from '../../ui/pictures/pictureUrls';
import { ExplanationSheet } from './ExplanationSheet';

interface Props {
  modalVisible: boolean;
  setModalVisible: (visible: boolean) => void;
}

export const GoodServiceExplainModal = ({ modalVisible, setModalVisible }: Props) => (
  <ExplanationSheet
    imageUrl={pictureUrls.goodService}
    name="굿서비스"
    onClose={() => setModalVisible(false)}
    visible={modalVisible}
    altText="구매자를 잘 챙기는 스토어에 붙어요. 문의에 성실하게 답하고, 상품을 안전하게 보내고, 구매하신 분들이 좋게 평가한 스토어예요."
  />
);
