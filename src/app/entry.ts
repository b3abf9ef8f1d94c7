import { registerRootComponent } from 'expo';
import { keepLaunchImage } from '../platform/launchImage';
import { connectPermissions } from '../stores/connectPermissions';
import { connectRequests } from '../stores/connectRequests';
import { App } from './App';

keepLaunchImage();
connectRequests();
connectPermissions();
registerRootComponent(App);
