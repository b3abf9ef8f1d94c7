export type { PickedImage } from '../../platform/photoPicker';
