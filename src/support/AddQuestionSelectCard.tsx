/*
 * Fills the layout of a selectable card with a remote picture and a title of at most two lines.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { RemotePicture } from '../platform/RemotePicture';
import { ColorPalette } from '../ui/ColorPalette';
import { TextAtom } from '../ui/text/TextAtom';
import { AddQuestionSelectCardLayout } from './AddQuestionSelectCardLayout';

interface Props {
  imageUri?: string | null;
  title: string;
  priceNode: ReactNode;
  appendTop?: ReactNode;
  isSelected: boolean;
  onPress: () => void;
}

/**
 * `layout` collects the properties other than the picture and the title, so one added to `Props`
 * reaches the layout without a change here.
 */
export const AddQuestionSelectCard = ({ imageUri, title, ...layout }: Props) => (
  <AddQuestionSelectCardLayout
    {...layout}
    imageNode={<RemotePicture style={StyleSheet.absoluteFill} uri={imageUri} />}
    titleNode={
      <TextAtom
        color={ColorPalette.gray80}
        fontWeight="500"
        lineHeight={19}
        numberOfLines={2}
        text={title}
      />
    }
  />
);
