export type { PickedImage } from '../../platform/picturePicker';
