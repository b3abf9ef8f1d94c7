/*
 * Renders one section of a display by its id, and through it the sections nested inside. The id is
 * looked up in the shared map, the section's type selects a renderer, and a division calls the
 * first component again for each of its children. The list of ancestor ids grows by one on each
 * level and travels down with the calls, which is what ends the recursion on a cycle. Both
 * components stay in one file because they call each other.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { ErrorBoundary } from '../../ui/screens/ErrorBoundary';
import { matchLazy } from '../match';
import type {
  DisplaySectionRenderer_DisplaySection$data,
  DisplaySectionRenderer_DisplaySection$key,
} from './__generated__/DisplaySectionRenderer_DisplaySection.graphql';
import type { DivisionSectionRenderer_DivisionSection$key } from './__generated__/DivisionSectionRenderer_DivisionSection.graphql';
import { useCurrentSection } from './DisplayRendererContext';
import { DividerSectionRenderer } from './DividerSectionRenderer';
import { ImageSectionRenderer } from './ImageSectionRenderer';
import { TextSectionRenderer } from './TextSectionRenderer';
import { TimeAttackSectionRenderer } from './TimeAttackSectionRenderer';
import { VerticalScrollProductSectionRenderer } from './VerticalScrollProductSectionRenderer';

interface Props {
  _id: string;
  /** Prevents endless rendering if a section contains itself. */
  ancestorIds?: readonly string[];
}

export function DisplaySectionRenderer({ _id, ancestorIds = [] }: Props) {
  const section = useCurrentSection(_id);
  // If `a` contains `b` and `b` contains `a`, the second `a` gets the ancestors `a` and `b` and
  // renders nothing. Only ancestors count, so the same section may still appear in two separate
  // branches. An id missing from the map is skipped too.
  if (!section || ancestorIds.includes(_id)) return null;
  return (
    <ErrorBoundary>
      <Section ancestorIds={[...ancestorIds, _id]} sectionRef={section} />
    </ErrorBoundary>
  );
}

interface SectionProps {
  sectionRef: DisplaySectionRenderer_DisplaySection$key;
  ancestorIds: readonly string[];
}

/**
 * Separate from the component above for two reasons: its hook runs only once a section has been
 * found, and it lies inside the error boundary, so a section that throws doesn't take its siblings
 * down.
 */
function Section({ sectionRef, ancestorIds }: SectionProps) {
  const section = useFragment(
    graphql`
      fragment DisplaySectionRenderer_DisplaySection on DisplaySection {
        __typename
        ... on DivisionSection {
          ...DivisionSectionRenderer_DivisionSection
        }
        ... on DividerSection {
          ...DividerSectionRenderer_DividerSection
        }
        ... on HorizontalScrollProductsSection {
          ...HorizontalScrollProductSectionRenderer_HorizontalScrollProductSection
        }
        ... on ImageSection {
          ...ImageSectionRenderer_ImageSection
        }
        ... on TextSection {
          ...TextSectionRenderer_TextSection
        }
        ... on TimeAttackSection {
          ...TimeAttackSectionRenderer_TimeAttackSection
        }
      }
    `,
    sectionRef,
  );
  return matchLazy<DisplaySectionRenderer_DisplaySection$data, ReactNode>({
    DivisionSection: (sectionRef) => (
      <DivisionSectionRenderer ancestorIds={ancestorIds} sectionRef={sectionRef} />
    ),
    DividerSection: (sectionRef) => <DividerSectionRenderer sectionRef={sectionRef} />,
    HorizontalScrollProductsSection: (sectionRef) => (
      <VerticalScrollProductSectionRenderer sectionRef={sectionRef} />
    ),
    ImageSection: (sectionRef) => <ImageSectionRenderer sectionRef={sectionRef} />,
    TextSection: (sectionRef) => <TextSectionRenderer sectionRef={sectionRef} />,
    TimeAttackSection: (sectionRef) => <TimeAttackSectionRenderer sectionRef={sectionRef} />,
    // A type without a renderer here leaves a gap instead of failing, so the backend can send new
    // types to an app that doesn't know them yet.
    _: () => null,
  })(section);
}

interface DivisionProps {
  sectionRef: DivisionSectionRenderer_DivisionSection$key;
  /**
   * Already includes the id of this division, added by `DisplaySectionRenderer`, so a division
   * that lists itself as a child stops at once.
   */
  ancestorIds: readonly string[];
}

function DivisionSectionRenderer({ sectionRef, ancestorIds }: DivisionProps) {
  const { backgroundColor, childrenIds, fullWidth, height, width } = useFragment(
    graphql`
      fragment DivisionSectionRenderer_DivisionSection on DivisionSection {
        backgroundColor
        childrenIds
        fullWidth
        height
        width
      }
    `,
    sectionRef,
  );
  // `fullWidth` wins over `width`: with both `fullWidth` and a width of 200 the result is `{ flex:
  // 1 }`. A null size becomes undefined, which leaves it to the layout.
  const breadth = fullWidth ? { flex: 1 } : { width: width ?? undefined };
  return (
    <View
      style={{
        backgroundColor: backgroundColor ?? 'transparent',
        height: height ?? undefined,
        ...breadth,
      }}
    >
      {childrenIds.map((_id) => (
        <DisplaySectionRenderer _id={_id} ancestorIds={ancestorIds} key={_id} />
      ))}
    </View>
  );
}
