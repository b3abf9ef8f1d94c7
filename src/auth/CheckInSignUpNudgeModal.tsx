import type { CheckInInvitation } from '../stores/MainStackStore';
import { ImageManager } from '../ui/pictures/ImageManager';
import { SignUpNudgeModal, type SignUpNudgeModalProps } from './SignUpNudgeModal';

interface Props extends SignUpNudgeModalProps {
  inviteInfo?: CheckInInvitation;
}

export const CheckInSignUpNudgeModal = ({ inviteInfo, ...modal }: Props) => (
  <SignUpNudgeModal
    {...modal}
    body={'매일 출석체크하고\n더 저렴한 가격에 상품을 구매하세요'}
    callToAction="지금 로그인하고 출석체크 해보세요"
    kakao={{ origin: 'DailyCheckinQuickLink', linkContext: inviteInfo }}
    logLocation="quickLinkDailyCheckInLogIn"
    phone={{ origin: 'DailyCheckinQuickLink', inviteInfo }}
    picture={(size) => <ImageManager source="DailyCheckInSignUpNudgeImage" style={size} />}
    title="출석만 하면 포인트가!"
  />
);
