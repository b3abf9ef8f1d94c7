function stub(): never {
  throw new Error(
    'The browser build leaves out the headers, bars and colours that the navigation has by itself: name your own, or let them in by metro.config.js.',
  );
}

// `metro.config.js` puts this in the place of parts that would weigh on the start and are never drawn.
export default stub;
export {
  stub as Badge,
  stub as BottomTabBar,
  stub as Button,
  stub as Header,
  stub as HeaderBackButton,
};

/** Asked for before the shop's own bar has been measured. */
export const getTabBarHeight = () => 0;
