import { File } from 'expo-file-system';
import { Image } from 'expo-image';
import { ImageManipulator } from 'expo-image-manipulator';
import { launchImageLibraryAsync } from 'expo-image-picker';
import { PermissionsUtils } from './PermissionsUtils';
import { pickPhotos } from './photoPicker';
import { preparePhotos } from './preparePhotos';
import { autoDismissDialogs } from './pressInTest';

jest.mock('expo-image', () => ({ Image: { loadAsync: jest.fn() } }));
jest.mock('expo-image-manipulator', () => ({
  ImageManipulator: { manipulate: jest.fn() },
  SaveFormat: { JPEG: 'jpeg', PNG: 'png' },
}));
jest.mock('expo-image-picker', () => ({ launchImageLibraryAsync: jest.fn() }));
const choose = jest.mocked(launchImageLibraryAsync);
const alertSpy = autoDismissDialogs();

interface Size {
  width: number;
  height: number;
  isAnimated?: boolean;
}

/** Mocks a phone with these images. Records the maximum number of pixels in memory. */
function phoneWith(files: Record<string, Size>) {
  const openImages = new Set<Size>();
  const phone = { files, openImages, mostPixels: 0 };
  const createNative = <Native extends object>(size: Size, native: Native) => {
    openImages.add(size);
    const pixels = [...openImages].reduce((sum, { width, height }) => sum + width * height, 0);
    phone.mostPixels = Math.max(phone.mostPixels, pixels);
    return { ...size, ...native, release: () => openImages.delete(size) };
  };
  const open = (address: string) => {
    if (!files[address]) throw new Error('Loading bitmap failed');
    return files[address];
  };
  jest.mocked(Image.loadAsync).mockImplementation((async (
    address: string,
    { maxWidth, maxHeight }: { maxWidth: number; maxHeight: number },
  ) => {
    const { width, height, isAnimated = false } = open(address);
    const scale = Math.min(1, maxWidth / width, maxHeight / height);
    return createNative({ width: width * scale, height: height * scale, isAnimated }, {});
  }) as never);
  jest.mocked(ImageManipulator.manipulate).mockImplementation(((source: string | Size) => {
    if (typeof source !== 'string' && source.isAnimated) throw new Error('No bitmap');
    const renderAsync = async () => {
      const { width, height } = typeof source === 'string' ? open(source) : source;
      const saveAsync = async ({ format }: { format: string }) => {
        const uri = `file:///cache/ImageManipulator/${Object.keys(files).length}.${format}`;
        files[uri] = { width, height };
        return { uri };
      };
      return createNative({ width, height }, { saveAsync });
    };
    return createNative({ width: 0, height: 0 }, { renderAsync });
  }) as never);
  return phone;
}

const photo = (filename: string, mime: string) => ({
  sourceUri: `file:///cache/${filename}`,
  filename,
  mime,
});

test('passes the options to the photo picker, and returns the original files', async () => {
  const assets = [
    { uri: 'file:///cache/1.png', mimeType: 'image/png', fileName: '가방.png' },
    { uri: 'file:///cache/2.jpg' },
  ];
  choose.mockResolvedValueOnce({ canceled: false, assets } as never);
  expect(await pickPhotos({ multiple: true, maxFiles: 4 })).toEqual([
    { sourceUri: 'file:///cache/1.png', mime: 'image/png', filename: '가방.png' },
    { sourceUri: 'file:///cache/2.jpg', mime: 'image/jpeg', filename: '2.jpg' },
  ]);
  const unchanged = { quality: 1 };
  expect(choose.mock.lastCall![0]).toMatchObject({
    ...unchanged,
    allowsMultipleSelection: true,
    orderedSelection: true,
    selectionLimit: 4,
  });
  choose.mockResolvedValueOnce({ canceled: true, assets: null });
  const portrait = { width: 300, height: 200, cropping: true, cropperCircleOverlay: true };
  expect(await pickPhotos(portrait)).toEqual([]);
  expect(choose.mock.lastCall![0]).toMatchObject({
    ...unchanged,
    allowsEditing: true,
    aspect: [300, 200],
    shape: 'oval',
  });
});

test("converts photos to small JPEGs, and leaves out only those that can't be read", async () => {
  const phone = phoneWith({
    'file:///cache/large.heic': { width: 12_000, height: 9_000 },
    'file:///cache/tall.png': { width: 1_080, height: 2_400 },
    'file:///cache/small.jpeg': { width: 300, height: 200 },
    'file:///cache/moving.gif': { width: 320, height: 240, isAnimated: true },
  });
  const [copy, original] = ['file:///cache/large.heic', 'content://photos/broken.jpg'].map(
    (address) => new File(address),
  );
  for (const file of [copy, original]) file!.create({ intermediates: true });
  const ready = await preparePhotos([
    photo('large.heic', 'image/heic'),
    { ...photo('broken.jpg', 'image/jpeg'), sourceUri: original!.uri },
    photo('tall.png', 'image/png'),
    photo('small.jpeg', 'image/jpeg'),
    photo('moving.gif', 'image/gif'),
  ]);
  const sent = ready.map(({ filename, mime, sourceUri }) => [
    filename,
    mime,
    phone.files[sourceUri],
  ]);
  expect(sent).toEqual([
    ['large.jpg', 'image/jpeg', { width: 1_600, height: 1_200 }],
    ['tall.jpg', 'image/jpeg', { width: 720, height: 1_600 }],
    ['small.jpg', 'image/jpeg', { width: 300, height: 200 }],
    ['moving.jpg', 'image/jpeg', { width: 320, height: 240 }],
  ]);
  expect(alertSpy.mock.calls.map(([title]) => title)).toEqual(['사진을 읽을 수 없어요']);
  expect(phone.openImages.size).toBe(0);
  expect([copy!.exists, original!.exists]).toEqual([false, true]);
  // At most two images of the upload size are in memory.
  expect(phone.mostPixels).toBeLessThanOrEqual(2 * 1_600 * 1_600);
});

test.each([
  ['a drawing.png', '\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\0\x01\0\0\0\x01\x08\x06', 'png'],
  ['a screenshot.png', '\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\0\x01\0\0\0\x01\x08\x02', 'jpeg'],
  ['a sticker.webp', 'RIFF\0\0\0\0WEBPVP8X\x0a\0\0\0\x10', 'png'],
  ['a photo.webp', 'RIFF\0\0\0\0WEBPVP8 \x0a\0\0\0\x10', 'jpeg'],
])('uses PNG only for images that may be transparent (%s)', async (filename, head, kind) => {
  const picked = photo(filename, 'image/any');
  phoneWith({ [picked.sourceUri]: { width: 10, height: 10 } });
  const file = new File(picked.sourceUri);
  file.create({ intermediates: true });
  file.write(Uint8Array.from(head, (letter) => letter.charCodeAt(0)));
  const [ready] = await preparePhotos([picked]);
  expect([ready!.mime, ready!.sourceUri.endsWith(kind)]).toEqual([`image/${kind}`, true]);
});

test('selectSingleImage returns a photo ready for upload, and shows an alert if the picker fails', async () => {
  phoneWith({ 'file:///cache/me.heic': { width: 4_000, height: 3_000 } });
  const assets = [{ uri: 'file:///cache/me.heic', mimeType: 'image/heic', fileName: 'me.heic' }];
  choose.mockResolvedValueOnce({ canceled: false, assets } as never);
  const picked = await PermissionsUtils.selectSingleImage({ cropping: true });
  expect(picked).toMatchObject({ filename: 'me.jpg', mime: 'image/jpeg' });
  expect(alertSpy).not.toHaveBeenCalled();

  // The picker fails, for example if a photo can't be downloaded from a cloud.
  choose.mockRejectedValueOnce(new Error('no such file'));
  expect(await PermissionsUtils.selectSingleImage()).toBeUndefined();
  expect(alertSpy).toHaveBeenCalledTimes(1);
});
