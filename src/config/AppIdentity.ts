/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export const AppIdentity = {
  name: 'Zumivo',
  displayName: '주미보',
};
