/*
 * Fills `SignUpNudgeModal` with the texts, picture, log location and sign-in origins for the
 * pedometer; visibility and the remaining behaviour come from the props that are passed through.
 */
import { ImageManager } from '../ui/pictures/ImageManager';
import { SignUpNudgeModal, type SignUpNudgeModalProps } from './SignUpNudgeModal';

export const PedometerSignUpNudgeModal = (modal: SignUpNudgeModalProps) => (
  <SignUpNudgeModal
    {...modal}
    body={'걸음을 통해 건강도 챙기고\n보상을 받아보세요'}
    callToAction="지금 로그인하고 만보기를 시작해보세요"
    kakao={{ origin: 'Pemzi' }}
    logLocation="quickLinkPemziLogIn"
    phone={{ origin: 'PemziLogin' }}
    picture={(size) => <ImageManager source="PemziReviewImage" style={size} />}
    title="돈버는 만보기 토브카!"
  />
);
