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

/** Shows the onboarding of the daily check-in, unless another modal is open. */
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
