function leftOut(): never {
  throw new Error(
    'The browser build leaves out the headers, bars and colours that the navigation has by itself: name your own, or let them in by metro.config.js.',
  );
}

// `metro.config.js` puts this in the place of parts that would weigh on the start and are never drawn.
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
