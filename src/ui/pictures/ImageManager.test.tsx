import { render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { ImageManager, type PictureName } from './ImageManager';

async function renderElement(element: React.JSX.Element) {
  await render(element);
  const { source, style } = screen.root?.props ?? {};
  return { file: source?.[0].testUri.split('/').at(-1), box: StyleSheet.flatten(style) };
}

test.each([
  { name: 'StarFull', file: 'StarFull.png' },
  { name: ' Star Full', file: 'StarFull.png' },
  { name: 'Stamp', file: 'DailyCheckInStamp.png' },
  { name: 'DailyCheckInStamp', file: 'DailyCheckInStamp.png' },
  { name: 'Congrats', file: 'Congrats.gif' },
  { name: 'QuickLinkVimza', file: 'QuickLinkVimza.webp' },
  { name: 'starfull', file: undefined },
  { name: 'toString', file: undefined },
  { name: '', file: undefined },
  { name: undefined, file: undefined },
])('the image for the name "$name" is $file', async ({ name, file }) => {
  const rendered = await renderElement(<ImageManager source={name as PictureName} />);
  expect(rendered).toEqual({ file, box: { width: 24, height: 24 } });
});

test.each(['StarFull', 'NoSuchPicture'])('a style overrides the size of %s', async (name) => {
  const style = { width: '100%', height: 36 } as const;
  const { box } = await renderElement(
    <ImageManager source={name as PictureName} size={10} style={style} />,
  );
  expect(box).toEqual(style);
});
