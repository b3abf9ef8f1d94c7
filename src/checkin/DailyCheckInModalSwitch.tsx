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

/** The modal that a screen of the check-in asks for, unless one of the whole application is due there. */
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
