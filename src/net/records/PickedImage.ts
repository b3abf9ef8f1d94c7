/** A picture the user chose on the device. */
export interface PickedImage {
  mime: string;
  /** Where it lies on the device. */
  sourceUri: string;
  filename: string;
  data?: string;
  imageId?: string;
}
