/*
 * Shows two banners and answers a guest's tap with a sign-up prompt: a farm modal for one banner,
 * a bottom sheet for the other. The modal also receives the setter that shows the sheet, so it can
 * lead on to it.
 */
import { useState } from 'react';
import { FarmSignUpNudgeModal } from '../../auth/FarmSignUpNudgeModal';
import { SignUpNudgeBottomSheet } from '../../auth/SignUpNudgeBottomSheet';
import { BannerCarousel } from '../../deals/banners/BannerCarousel';
import { BackendApis } from '../../net/BackendApis';
import { UserStore } from '../../stores/UserStore';
import { pictureUrls } from '../../ui/pictures/pictureUrls';
import { resize } from '../../ui/pictures/resize';
import { bannerRatio } from '../homeSections';

/**
 * `modalType` is the recorded event, the type of the sheet and the choice between modal and sheet.
 */
const slides = [
  {
    modalType: 'NonSignUpUserGrovio',
    banner: pictureUrls.farm,
    name: '키우면 집으로 보내드려요, 무료 농장 그로비오',
  },
  {
    modalType: 'NonSignUpUserCoupon',
    banner: pictureUrls.coupon,
    name: '새로 오셨다면 3만원 쿠폰팩',
  },
];

export function NonSignUpUserBanner() {
  const [isModalShown, setIsModalShown] = useState(false);
  const [isSheetShown, setIsSheetShown] = useState(false);
  const [sheetType, setSheetType] = useState('NonSignUpUserCoupon');
  const handlePress = ({ modalType }: { modalType: string }) => {
    // Checked at the tap, so a user who has logged in since gets no prompt, and nothing is
    // recorded.
    if (!UserStore.userInfo.needsLogin) return;
    BackendApis.recordEventLog('HomeBanner', modalType);
    // Needed for the farm banner as well: if the modal shows the sheet later, the sheet must not
    // have the type of an earlier tap.
    setSheetType(modalType);
    if (modalType === 'NonSignUpUserGrovio') setIsModalShown(true);
    else setIsSheetShown(true);
  };
  // The sheet is mounted only while it is shown, whereas the farm modal stays mounted and follows
  // `showModal`.
  return (
    <>
      <BannerCarousel
        nameOf={({ name }) => name}
        onPress={handlePress}
        pictureOf={({ banner }) => resize(banner)}
        ratio={bannerRatio}
        slides={slides}
      />
      <FarmSignUpNudgeModal
        setModalVisible={setIsSheetShown}
        setShowModal={setIsModalShown}
        showModal={isModalShown}
      />
      {isSheetShown && (
        <SignUpNudgeBottomSheet
          clickRoute="HomeBanner"
          setShowModal={setIsSheetShown}
          type={sheetType}
          visible
        />
      )}
    </>
  );
}
