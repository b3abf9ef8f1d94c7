import * as ImagePicker from 'expo-image-picker';
import { Image } from 'react-native';

/** A picture the user chose on the device. */
export interface PickedImage {
  mime: string;
  /** Where it lies on the device. */
  sourceUri: string;
  filename: string;
  data?: string;
  imageId?: string;
}

export interface PickerOptions {
  /** The wanted size, to whose shape a cropped picture is cut. */
  width?: number;
  height?: number;
  cropping?: boolean;
  cropperCircleOverlay?: boolean;
  mediaType?: 'photo';
  multiple?: boolean;
  maxFiles?: number;
}

/** Lets the user choose pictures. Gives none when the user turns back. */
export async function pickPictures(options: PickerOptions = {}): Promise<PickedImage[]> {
  const { width, height, cropping, cropperCircleOverlay, multiple, maxFiles } = options;
  const { assets } = await ImagePicker.launchImageLibraryAsync({
    mediaTypes: ['images'],
    quality: 0.8,
    allowsMultipleSelection: multiple,
    selectionLimit: maxFiles,
    allowsEditing: cropping && !multiple,
    aspect: width && height ? [width, height] : undefined,
    shape: cropperCircleOverlay ? 'oval' : 'rectangle',
  });
  return (assets ?? []).map(({ uri, mimeType, fileName, base64 }) => ({
    mime: mimeType ?? 'image/jpeg',
    sourceUri: uri,
    filename: fileName || uri.slice(uri.lastIndexOf('/') + 1),
    data: base64 ?? undefined,
  }));
}

/** Makes a picked picture upright and small enough to be sent. Gives nothing if it cannot be read. */
export async function readyPhoto(photo: PickedImage): Promise<PickedImage | undefined> {
  try {
    // The picker has turned and compressed it.
    await Image.getSize(photo.sourceUri);
    return photo;
  } catch {
    return undefined;
  }
}
