function leftOut(): never {
  throw new Error('The browser build has no such part of the navigation: see metro.config.js.');
}

// What the navigation's packages draw where the shop doesn't. `metro.config.js` puts this in their place, because their own
// would weigh on the start.
export default leftOut;
export {
  leftOut as Badge,
  leftOut as BottomTabBar,
  leftOut as Button,
  leftOut as Header,
  leftOut as HeaderBackButton,
};

/** Asked for before the shop's own bar has been measured. */
export const getTabBarHeight = () => 0;
