/*
 * Shows a small label that is bold for `event` and normal for `basic`, or nothing without a type.
 */
import { TextAtom } from '../../ui/text/TextAtom';

export const HarvestOptionLabel = ({ type }: { type?: 'basic' | 'event' }) =>
  type && (
    <TextAtom
      color="#616161"
      fontSize={10}
      fontWeight={type === 'event' ? 'bold' : 'normal'}
      text={type === 'event' ? '🌟이벤트🌟' : '기본'}
    />
  );
