import { observer } from 'mobx-react-lite';
import { ModalStore } from '../stores/ModalStore';
import { UserStore } from '../stores/UserStore';
import { DailyCheckInOnBoarding } from './DailyCheckInOnBoarding';

export interface CheckInModalConfig {
  visible?: boolean;
  modalType?: string;
}

interface Props extends CheckInModalConfig {
  setModalConfig: (config: CheckInModalConfig) => void;
}

/** Shows the onboarding if a check-in screen requests it, unless `ModalStore` shows a modal on this screen. */
export const DailyCheckInModalSwitch = observer(function DailyCheckInModalSwitch({
  visible = false,
  modalType,
  setModalConfig,
  ...config
}: Props) {
  const isOtherModalShown = ModalStore.showingQueue.some(
    ({ visibleAt }) => visibleAt === 'All' || visibleAt === UserStore.currentScreenName,
  );
  if (isOtherModalShown || modalType !== 'DailyCheckInOnBoarding') return null;
  return (
    <DailyCheckInOnBoarding
      setShowModal={() => setModalConfig({ ...config, visible: false })}
      showModal={visible}
    />
  );
});
