import { registerRootComponent } from 'expo';
import { keepLaunchImage } from '../platform/launchImage';
import { connectRequests } from '../stores/connectRequests';
import { App } from './App';

keepLaunchImage();
connectRequests();
registerRootComponent(App);
