import { storedPictures } from '../../ui/storedPictures';
import { ExplanationSheet } from './ExplanationSheet';

interface Props {
  modalVisible: boolean;
  setModalVisible: (visible: boolean) => void;
  /** What is explained. */
  type: 'sellerRank';
}

export const ExplainBottomSheetModal = ({ modalVisible, setModalVisible, type }: Props) => (
  <ExplanationSheet
    address={storedPictures[type]}
    onClose={() => setModalVisible(false)}
    visible={modalVisible}
  />
);
