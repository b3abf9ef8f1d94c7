import { pictureUrls } from '../../ui/pictures/pictureUrls';
import { ExplanationSheet } from './ExplanationSheet';

interface Props {
  modalVisible: boolean;
  setModalVisible: (visible: boolean) => void;
  type: 'sellerRank';
}

const explanations = {
  sellerRank: {
    name: '판매자 등급',
    altText:
      '스토어의 활동에 따라 붙는 표시예요. 골드는 꾸준히 판매하는 스토어, 플래티넘은 많은 분이 찾는 스토어, 다이아는 가장 많이 찾는 스토어예요.',
  },
};

export const ExplainBottomSheetModal = ({ modalVisible, setModalVisible, type }: Props) => (
  <ExplanationSheet
    {...explanations[type]}
    imageUrl={pictureUrls[type]}
    onClose={() => setModalVisible(false)}
    visible={modalVisible}
  />
);
