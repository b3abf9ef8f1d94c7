import { action, makeObservable, observable } from 'mobx';

/** Whether the bottom tab bar can be seen. Hosted pages hide it while they need the whole screen. */
export const TabBarStore = makeObservable(
  {
    isVisible: true,
    setVisible(isVisible: boolean) {
      this.isVisible = isVisible;
    },
  },
  { isVisible: observable, setVisible: action },
);
