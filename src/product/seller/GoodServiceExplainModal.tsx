import { storedPictures } from '../../ui/storedPictures';
import { ExplanationSheet } from './ExplanationSheet';

interface Props {
  modalVisible: boolean;
  setModalVisible: (visible: boolean) => void;
}

export const GoodServiceExplainModal = ({ modalVisible, setModalVisible }: Props) => (
  <ExplanationSheet
    address={storedPictures.goodService}
    onClose={() => setModalVisible(false)}
    visible={modalVisible}
  />
);
