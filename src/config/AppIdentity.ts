/** The name under which the system launches the application, and the one that people read. */
export const AppIdentity = {
  name: 'Zumivo',
  displayName: '주미보',
};
