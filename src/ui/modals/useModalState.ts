import { useCallback, useState } from 'react';

type ModalState<Meta> = { open: true; meta: Meta } | { open: false; meta?: undefined };

export function useModalState<Meta = undefined>() {
  const [modalState, setModalState] = useState<ModalState<Meta>>({ open: false });
  const handleOpenModal = useCallback((meta: Meta) => setModalState({ open: true, meta }), []);
  const handleCloseModal = useCallback(() => setModalState({ open: false }), []);
  return { modalState, handleOpenModal, handleCloseModal };
}
