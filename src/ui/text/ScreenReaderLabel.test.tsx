import { type RenderResult, render } from '@testing-library/react-native';
import { BundledPicture } from '../../platform/BundledPicture';
import { Touchable } from '../buttons/Touchable';
import { AnimatedNumber } from './AnimatedNumber';
import { ScreenReaderLabel } from './ScreenReaderLabel';
import { TextAtom } from './TextAtom';

type Part = ReturnType<RenderResult['toJSON']> | string;

/** Returns what TalkBack reads for a button without a label. */
function readBy(part: Part): string[] {
  if (typeof part === 'string') return [part];
  if (!part || Array.isArray(part)) return [];
  const { accessible, accessibilityLabel, collapsable } = part.props;
  if (accessible || part.props['aria-hidden'] || part.props.importantForAccessibility) return [];
  if (accessibilityLabel && (part.type !== 'View' || collapsable === false))
    return [accessibilityLabel];
  return part.children?.flatMap(readBy) ?? [];
}

test('TalkBack reads all parts of a card', () => {
  const card = render(
    <Touchable onPress={() => {}}>
      <BundledPicture alt="오늘출발" source={1} style={{}} />
      <AnimatedNumber animateToNumber={3900} fontStyle={{ lineHeight: 20 }} includeComma />
      <TextAtom text="원" />
      <ScreenReaderLabel accessibilityRole="image" text="별점 4.5점" />
    </Touchable>,
  ).toJSON();
  const parts = card && !Array.isArray(card) ? (card.children ?? []) : [];
  expect(parts.flatMap(readBy)).toEqual(['오늘출발', '3,900', '원', '별점 4.5점']);
});
