import { registerRootComponent } from 'expo';
import { App } from './App';

// The shipped application does not contain the gallery: the bundler drops what only a development build runs.
const isGallery = __DEV__ && globalThis.location?.search === '?gallery';
registerRootComponent(isGallery ? require('../ui/Gallery').Gallery : App);
