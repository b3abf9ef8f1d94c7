import { File, FileMode } from 'expo-file-system';
import { Image } from 'expo-image';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import * as ImagePicker from 'expo-image-picker';
import { hasTransparency, imageHeaderLength } from './hasTransparency';
import { jpegQuality, maxEdge, toEncodedPhoto } from './photoEncoding';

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
export async function pickPhotos(options: PickerOptions = {}): Promise<PickedImage[]> {
  const { width, height, cropping, cropperCircleOverlay, multiple, maxFiles } = options;
  const { assets } = await ImagePicker.launchImageLibraryAsync({
    mediaTypes: ['images'],
    // With less it would compress them one by one, on the thread on which all requests start.
    quality: 1,
    allowsMultipleSelection: multiple,
    // They come in the order in which the buyer has pressed them.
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

/** The picker has copied it at its full size. A full phone would clear away what is still to be sent, to make room. */
function deleteCopy({ sourceUri }: PickedImage) {
  // One of a kind that the picker doesn't know is the user's own.
  if (!sourceUri.startsWith('file:')) return;
  try {
    new File(sourceUri).delete();
  } catch {
    // The phone has been faster.
  }
}

/** The phone makes transparent parts black in a JPEG. */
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
 * Writes a picked picture anew: upright, small enough to be sent, and without the place where it was taken. Gives nothing
 * if it can't be read.
 */
export async function preparePhoto(photo: PickedImage): Promise<PickedImage | undefined> {
  const nativeObjects: { release: () => void }[] = [];
  const trackNative = <Native extends { release: () => void }>(native: Native) => {
    nativeObjects.push(native);
    return native;
  };
  try {
    // It never lies in the memory at its full size, which a small phone may not have room for.
    const blob = await Image.loadAsync(photo.sourceUri, {
      maxWidth: maxEdge,
      maxHeight: maxEdge,
    }).then(trackNative, () => undefined);
    // A moving picture can't be taken over from there. From its file the first frame comes.
    const source = blob && !blob.isAnimated ? blob : photo.sourceUri;
    const rendered = trackNative(
      await trackNative(ImageManipulator.manipulate(source)).renderAsync(),
    );
    const kind = getImageFormat(photo);
    const format = { jpeg: SaveFormat.JPEG, png: SaveFormat.PNG }[kind];
    return toEncodedPhoto(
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
