/** The name under which the system launches the application, and the one that people read. Nobody uses it yet. */
export const AppIdentity = {
  name: 'Zumivo',
  displayName: '주미보',
};
