import { RemotePicture } from '../platform/RemotePicture';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { resize } from '../ui/pictures/resize';
import { SignUpNudgeModal, type SignUpNudgeModalProps } from './SignUpNudgeModal';

interface Props extends SignUpNudgeModalProps {
  /** Opens the sign-up sheet when the guest closes this modal. */
  setModalVisible?: (isShown: boolean) => void;
}

export const FarmSignUpNudgeModal = ({ setModalVisible, ...modal }: Props) => (
  <SignUpNudgeModal
    {...modal}
    body={'그로비오에서 농작물을 키워\n무료로 받아보세요'}
    callToAction="지금 로그인하고 그로비오를 시작해보세요"
    kakao={{ origin: 'GrovioQuickLink' }}
    logLocation="quickLinkGrovioLogIn"
    onDismiss={() => setModalVisible?.(true)}
    phone={{ origin: 'GrovioQuickLink' }}
    picture={(size) => (
      <RemotePicture
        style={size}
        uri={resize(pictureUrls.farmNudge, Math.round(size.width * 2), Math.round(size.height * 2))}
      />
    )}
    title="농작물이 집으로 배송돼요!"
  />
);
