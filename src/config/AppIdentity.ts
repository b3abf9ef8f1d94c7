/** The app's internal and displayed names. Unused so far, part of the agreed interface. */
export const AppIdentity = {
  name: 'Zumivo',
  displayName: '주미보',
};
