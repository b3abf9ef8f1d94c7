function stub(): never {
  throw new Error(
    'The browser build leaves out the headers, bars and colours that the navigation has by itself: name your own, or let them in by metro.config.js.',
  );
}

// Replaces parts of the navigation library that the app never renders (see `metro.config.js`), to keep the first bundle
// small.
export default stub;
export {
  stub as Badge,
  stub as BottomTabBar,
  stub as Button,
  stub as Header,
  stub as HeaderBackButton,
};

export const getTabBarHeight = () => 0;
