/*
 * Shows the general notes about vouchers in a centred dialog, whose visibility is controlled by
 * the parent.
 */
import { StyleSheet } from 'react-native';
import { BasicButton } from '../../ui/buttons/BasicButton';
import { RoundCloseButton } from '../../ui/buttons/RoundCloseButton';
import { ColorPalette } from '../../ui/ColorPalette';
import { CenteredModal } from '../../ui/modals/CenteredModal';
import { TextAtom } from '../../ui/text/TextAtom';
import { gifticonNotice } from './gifticonText';

interface Props {
  isModalVisible: boolean;
  /**
   * Has to set isModalVisible to false, since the component keeps no state of its own.
   */
  closeModal: () => void;
}

/**
 * Both buttons use the close function that CenteredModal passes to its children, while closeModal
 * is handed over as onClose. Keeping that route leaves the closing to CenteredModal.
 */
export const GifticonNoticeModal = ({ isModalVisible, closeModal }: Props) => (
  <CenteredModal
    name="모바일 쿠폰 유의사항"
    onClose={closeModal}
    style={styles.card}
    visible={isModalVisible}
    width="85%"
  >
    {(close) => (
      <>
        <TextAtom
          accessibilityRole="header"
          color="#30333D"
          fontSize={20}
          fontWeight="bold"
          text="모바일 쿠폰 유의사항"
        />
        <RoundCloseButton
          onPress={() => close()}
          size={36}
          source="GifticonModalCloseButton"
          style={styles.close}
        />
        <TextAtom color={ColorPalette.slate} fontSize={13} lineHeight={20} text={gifticonNotice} />
        <BasicButton
          borderRadius={12}
          fontSize={16}
          fontWeight="bold"
          height={50}
          onPress={() => close()}
          red
          text="확인"
        />
      </>
    )}
  </CenteredModal>
);

/**
 * The close button is positioned absolutely, so it takes no row and adds no gap between heading
 * and notes.
 */
const styles = StyleSheet.create({
  card: { gap: 16, padding: 20 },
  close: { position: 'absolute', top: 8, right: 8 },
});
