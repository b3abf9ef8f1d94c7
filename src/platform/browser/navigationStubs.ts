function stub(): never {
  throw new Error(
    'This part of the navigation library is not in the browser build. Pass a component of your own, or remove the stub in metro.config.js.',
  );
}

// Replaces parts of the navigation library and its dependencies that the browser build doesn't need (see
// `metro.config.js`), to keep the first bundle small.
export default stub;
export {
  stub as Badge,
  stub as BottomTabBar,
  stub as Button,
  stub as Header,
  stub as HeaderBackButton,
};

export const getTabBarHeight = () => 0;
