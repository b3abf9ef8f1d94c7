import { File, FileMode } from 'expo-file-system';
import { Image } from 'expo-image';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import * as ImagePicker from 'expo-image-picker';
import { hasTransparency, imageHeaderLength } from './hasTransparency';
import { describeEncodedPhoto, jpegQuality, maxEdge } from './photoEncoding';

export interface PickedImage {
  mime: string;
  sourceUri: string;
  filename: string;
  data?: string;
  imageId?: string;
}

export interface PickerOptions {
  /** Width and height set the aspect ratio of a cropped photo. */
  width?: number;
  height?: number;
  cropping?: boolean;
  cropperCircleOverlay?: boolean;
  mediaType?: 'photo';
  multiple?: boolean;
  maxFiles?: number;
}

/** Opens the photo picker. Returns an empty list if the user cancels. */
export async function pickPhotos(options: PickerOptions = {}): Promise<PickedImage[]> {
  const { width, height, cropping, cropperCircleOverlay, multiple, maxFiles } = options;
  const { assets } = await ImagePicker.launchImageLibraryAsync({
    mediaTypes: ['images'],
    // `preparePhoto` compresses the photos later.
    quality: 1,
    allowsMultipleSelection: multiple,
    // Returns the photos in the order in which the user tapped them.
    orderedSelection: multiple,
    selectionLimit: maxFiles,
    allowsEditing: cropping && !multiple,
    aspect: width && height ? [width, height] : undefined,
    shape: cropperCircleOverlay ? 'oval' : 'rectangle',
  });
  return (assets ?? []).map(({ uri, mimeType, fileName }) => ({
    mime: mimeType ?? 'image/jpeg',
    sourceUri: uri,
    filename: fileName || uri.slice(uri.lastIndexOf('/') + 1),
  }));
}

/** Deletes the picker's full-size copy of a photo, because such copies would fill the phone's storage. */
function deleteCopy({ sourceUri }: PickedImage) {
  // The picker may return the user's own file instead of a copy.
  if (!sourceUri.startsWith('file:')) return;
  try {
    new File(sourceUri).delete();
  } catch {
    // The system may have already deleted the copy that the picker made.
  }
}

/** Returns "png" for images that may have transparent parts, because these parts would become black in a JPEG. */
function getImageFormat({ sourceUri }: PickedImage) {
  try {
    const file = new File(sourceUri).open(FileMode.ReadOnly);
    try {
      return hasTransparency(file.readBytes(imageHeaderLength)) ? 'png' : 'jpeg';
    } finally {
      file.close();
    }
  } catch {
    return 'jpeg';
  }
}

/**
 * Turns a photo upright, removes its location and scales it down. Animated images keep their size. Returns `undefined`
 * if the photo can't be read.
 */
export async function preparePhoto(photo: PickedImage): Promise<PickedImage | undefined> {
  const nativeObjects: { release: () => void }[] = [];
  const trackNative = <Native extends { release: () => void }>(native: Native) => {
    nativeObjects.push(native);
    return native;
  };
  try {
    // Scaled down while loading, because the full size may not fit into the memory.
    const blob = await Image.loadAsync(photo.sourceUri, {
      maxWidth: maxEdge,
      maxHeight: maxEdge,
    }).then(trackNative, () => undefined);
    // An animated image has to be processed as a file. The result is its first frame.
    const source = blob && !blob.isAnimated ? blob : photo.sourceUri;
    const rendered = trackNative(
      await trackNative(ImageManipulator.manipulate(source)).renderAsync(),
    );
    const kind = getImageFormat(photo);
    const format = { jpeg: SaveFormat.JPEG, png: SaveFormat.PNG }[kind];
    return describeEncodedPhoto(
      kind,
      photo,
      (await rendered.saveAsync({ compress: jpegQuality, format })).uri,
    );
  } catch {
    return undefined;
  } finally {
    for (const native of nativeObjects) native.release();
    deleteCopy(photo);
  }
}
